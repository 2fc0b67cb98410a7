import { pictures } from '../pictures.ts'
import type { Complaint, Post, Space, State, User } from '../state.ts'
import type { Chance } from './chance.ts'
import type { Townsfolk } from './spaces.ts'
import { lives } from './texts/lives.ts'
import { answers, remarks } from './texts/remarks.ts'
import { ago, day, hour, minute } from './times.ts'

type Published = Pick<
  State,
  'posts' | 'attachments' | 'likes' | 'comments' | 'stories' | 'story_views' | 'complaints'
>

const firstPostId = 1001
const postCount = 300

/** Texts of other scripts belong to people and places of that script. */
const script = (text = '') => (/[а-я]/i.test(text) ? 'ru' : /[\u0600-\u06ff]/.test(text) ? 'ar' : 'en')

/** Who says what; every text is said once. */
const draft = (chance: Chance, { spaces, kindOf }: Townsfolk): { space: Space; text: string }[] => {
  const open = spaces.filter(({ is_banned, is_public }) => !is_banned && is_public)
  const profiles = open.filter(({ type }) => type === 'self_employed')
  const own = lives.map(text => ({
    space: chance.pick(profiles.filter(({ name }) => script(name) === script(text))),
    text,
  }))
  const places = [...new Set(kindOf.values())].flatMap(kind => {
    const known = open.filter(({ id }) => kindOf.get(id) === kind)
    return kind.posts.map((text, at) => ({ space: known[at % known.length] as Space, text }))
  })
  return chance.some([...own, ...places], own.length + places.length)
}

/** What the town writes, shows, likes and answers. */
export const publish = (chance: Chance, town: Townsfolk): Published => {
  const { users, spaces } = town
  const readers = users.filter(({ verified, is_banned }) => verified && !is_banned)
  const published: Published = {
    ...{ posts: [], attachments: [], likes: [], comments: [], stories: [], story_views: [], complaints: [] },
  }
  const { posts, attachments, likes, comments, stories, story_views, complaints } = published
  const drafts = draft(chance, town)

  const attach = (post: Post, at: number) => {
    const isVideo = at % 23 === 5 && pictures.videos.length > 0
    const count = isVideo ? 1 : chance.pick([0, 1, 1, 1, 1, 2, 3, 4])
    const shown = isVideo ? [pictures.videos[at % pictures.videos.length]] : []
    for (let place = shown.length; place < count; place++)
      shown.push(pictures.posts[(at * 3 + place) % pictures.posts.length])
    post.attachment_ids = shown.flatMap((picture, place) => {
      if (!picture) return []
      const { url, ...sizes } = picture
      const id = `${post.id}${place + 1}`
      attachments.push({ id, original: url, rotate: 0, timestamp: place, ...sizes })
      return id
    })
  }

  const like = (contentId: string, count: number) => {
    for (const { id } of chance.some(readers, count))
      likes.push({ id: `${contentId}${id}`, content_id: contentId, user_id: id })
  }

  const comment = (post: Post, user: User, text: string, written: number, root?: number) => {
    const comment_id = 500_001 + comments.length
    const created_at = ago(written)
    comments.push({
      ...{ comment_id, comment: text, root_comment_id: root, content_id: post.id, content_type: 'post' },
      ...{
        created_at,
        updated_at: created_at,
        user_id: user.id,
        space_id: user.profile_space_id,
        is_deleted: false,
      },
    })
    like(String(comment_id), chance.pick([0, 0, 0, 1, 2, 5]))
    return comment_id
  }

  for (let at = 0; at < postCount; at++) {
    // The last post is some minutes old, the first one six weeks.
    const age = 4 * minute + ((postCount - 1 - at) / postCount) ** 2 * 42 * day
    const id = String(firstPostId + at)
    const inserted_at = ago(age)
    const data = { date: inserted_at, type: 'posts' }
    const draft = at % 11 === 10 ? undefined : drafts.pop()
    const post: Post = { id, space_id: '', inserted_at, data }
    if (draft) {
      Object.assign(post, { space_id: draft.space.id, description: draft.text })
      attach(post, at)
    } else {
      const original = chance.pick(posts.filter(({ original_post_id }) => !original_post_id))
      const sharer = chance.pick(spaces.filter(space => !space.is_banned && space.is_public))
      Object.assign(post, { space_id: sharer.id, original_post_id: original.id })
    }
    posts.push(post)
    like(id, Math.floor(chance.next() ** 3 * readers.length))
    const owner = users.find(user => user.id === spaces.find(space => space.id === post.space_id)?.user_id)
    for (const reader of chance.some(readers, Math.floor(chance.next() ** 2 * 9))) {
      const root = comment(post, reader, chance.pick(remarks), age * 0.8)
      if (owner && chance.is(0.4)) comment(post, owner, chance.pick(answers), age * 0.5, root)
    }
  }
  mention(chance, town, posts)

  const storytellers = spaces.filter(({ is_banned }, at) => !is_banned && at % 9 === 1).slice(0, 20)
  for (const space of [spaces.find(({ name }) => name === 'Lantern Coffee'), ...storytellers])
    for (let place = 0; space && place < chance.between(1, 4); place++) {
      const id = String(3001 + stories.length)
      const media = pictures.stories[stories.length % pictures.stories.length]?.url
      stories.push({ id, space_id: space.id, media, inserted_at: ago((place + 1) * 3 * hour) })
      for (const { id: user_id } of chance.some(readers.slice(1), chance.between(0, 30)))
        story_views.push({ content_id: id, user_id })
    }

  complaints.push(...complain(town, posts))
  return published
}

const mention = (chance: Chance, { spaces }: Townsfolk, posts: Post[]): void => {
  const named = spaces.filter(({ type, is_banned }) => type === 'community' && !is_banned)
  posts.forEach((post, at) => {
    if (at % 19 !== 3 || !post.description) return
    const space = chance.pick(named)
    const term = `@${space.alias}`
    post.description += ` Together with ${term}.`
    post.mentions = [{ term, space_id: space.id }]
  })
  posts.forEach((post, at) => {
    const space = spaces.find(({ id }) => id === post.space_id)
    if (at % 17 === 8 && post.description && space?.website) post.description += ` ${space.website}`
  })
}

/** What the first account has complained about, and what others found wrong with its own content. */
const complain = ({ spaces }: Townsfolk, posts: Post[]): Complaint[] => {
  const common = { owner_id: '1', inserted_at: ago(9 * day) }
  const decided = { resolution: 'approved', approved_at: ago(2 * day) } as const
  const strangers = spaces.filter(({ user_id }) => user_id !== '1')
  const own = posts.find(({ space_id }) => spaces.find(({ id }) => id === space_id)?.user_id === '1')
  const other = posts.find(({ space_id }) => strangers.some(({ id }) => id === space_id))
  const community = strangers.findLast(({ type }) => type === 'community')
  return [
    { ...common, ...decided, id: '1', type: 'spam', is_author: true, space_id: community?.id },
    { ...common, ...decided, id: '2', type: 'insult', is_author: false, is_viewed: false, post_id: own?.id },
    { ...common, id: '3', type: 'fraud', is_author: true, resolution: 'new', post_id: other?.id },
  ] satisfies Complaint[]
}
