/*
 * Adds likes, comments and the hosts' answers to the published posts. For each post it draws the
 * likes first, then some readers who leave a remark, and now and then the owner of the space
 * answers one. Comments are liked as well, and their likes go into the same list as those of
 * posts. The ids of both depend on what has been added so far, so the order of posts has to stay
 * stable.
 */
import type { Comment, Like, Post, User } from '../state.ts'
import type { Chance } from './chance.ts'
import type { Townsfolk } from './Townsfolk.ts'
import { answers, remarks } from './texts/remarks.ts'
import { ago } from './times.ts'

/**
 * Far above the ids of posts, which start at 1001, because likes tell posts and comments apart by
 * content id alone.
 */
const firstCommentId = 500_001

/** What people like, ask and answer below the posts. */
export const talk = (
  chance: Chance,
  { residents, ownerOf }: Townsfolk,
  posts: Post[],
): { likes: Like[]; comments: Comment[] } => {
  const likes: Like[] = []
  const comments: Comment[] = []

  const like = (content_id: string, count: number) => {
    for (const { id: user_id } of chance.some(residents, count))
      likes.push({ id: `${content_id}${user_id}`, content_id, user_id })
  }
  const comment = (post: Post, author: User, text: string, age: number, root?: number): number => {
    // Has to be read before the push, since the length of the list is the number of the next
    // comment. The first one gets 500001.
    const comment_id = firstCommentId + comments.length
    const created_at = ago(age)
    comments.push({
      comment_id,
      comment: text,
      root_comment_id: root,
      content_id: post.id,
      content_type: 'post',
      created_at,
      updated_at: created_at,
      is_deleted: false,
      user_id: author.id,
      space_id: author.profile_space_id,
    })
    // Three of the six entries are 0, so half of the comments get no like.
    like(String(comment_id), chance.pick([0, 0, 0, 1, 2, 5]))
    return comment_id
  }

  for (const post of posts) {
    const age = Date.now() - Date.parse(post.inserted_at ?? '')
    const host = ownerOf.get(post.space_id)
    // The cube keeps most posts quiet: a draw of 0.5 gives 0.125, which is 6 likes among 48
    // residents.
    like(post.id, Math.floor(chance.next() ** 3 * residents.length))
    for (const reader of chance.some(residents, Math.floor(chance.next() ** 2 * 9))) {
      // Ages are shares of the post's own age, so no comment is older than its post. Below a post
      // of ten days the remark is eight days old and the answer five, which also puts the answer
      // after the question.
      const root = comment(post, reader, chance.pick(remarks), age * 0.8)
      // The host doesn't answer a remark of their own. The draw comes last in the condition, so it
      // is made only where an answer is possible.
      if (host && host !== reader && chance.is(0.4))
        comment(post, host, chance.pick(answers), age * 0.5, root)
    }
  }
  return { likes, comments }
}
