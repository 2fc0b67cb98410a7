/*
 * Handles posts, their uploaded attachments and the likes on them. Creating and reposting meet in
 * one function that checks the space and stores the post; editing or deleting a post first passes
 * a check that the user administers its space. Attachments are stored apart from posts, which
 * refer to them by id, so an upload may come before its post exists. Deletions replace the list in
 * the state, while edits alter the stored object in place.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { anything, flag, list, record, text } from '../../src/api/records/shape.ts'
import { type Answer, data, forbidden, invalid, notFound, nothing } from '../http/answers.ts'
import type { UploadedFile } from '../http/body.ts'
import { type Ask, forUsers, type UserAsk } from '../http/router.ts'
import { measure } from '../measure.ts'
import { coverFor } from '../pictures.ts'
import { type Attachment, find, type Post } from '../state.ts'
import { personOf } from '../views/people.ts'
import { attachmentOf, likesOf, postOf } from '../views/posts.ts'
import { isAdmin } from '../views/spaces.ts'

const Body = record({
  post: record({
    description: text,
    data: anything,
    attachment_ids: list(text),
    mentions: list(record({ term: text, space_id: text })),
    tab_id: text,
    space_id: text,
  }),
})
const LikeBody = record({ post_id: text, liked: flag })

const postNamed = ({ state, params }: Ask): Post => {
  const post = find(state, 'posts', params.id)
  if (!post) throw notFound()
  return post
}

/** The post that the path names, when the user speaks for its space. */
const managedPost = (ask: UserAsk): Post => {
  // A missing post is reported before rights are looked at, since the rights depend on its space.
  const post = postNamed(ask)
  if (!isAdmin(ask.state, post.space_id, ask.user)) throw forbidden()
  return post
}

/**
 * An edit merges this result into the stored post. Description, data and attachment ids are
 * present in it even when not sent, so leaving them out of a request clears them.
 */
const contentOf = ({ json }: Ask): Partial<Post> => {
  const { description = '', data: facts, attachment_ids = [], mentions } = Body(json)?.post ?? {}
  // A picture alone is enough, and so is text alone; blank text counts as none.
  if (!description.trim() && !attachment_ids.length) throw invalid({ description: "can't be blank" })
  // Mentions that have not changed are not sent.
  return { description, data: facts as Post['data'], attachment_ids, ...(mentions && { mentions }) }
}

/** Stores a post in the name of a space for which the user speaks. */
const publish = ({ backend, state, user }: UserAsk, spaceId: string, content: Partial<Post>): Answer => {
  if (!find(state, 'spaces', spaceId)) throw invalid({ space_id: 'does not exist' })
  if (!isAdmin(state, spaceId, user)) throw forbidden()
  // The spread comes first so that the id, space and time set here win over the content.
  const post: Post = {
    ...content,
    id: backend.newId(),
    space_id: spaceId,
    inserted_at: new Date().toISOString(),
  }
  state.posts.push(post)
  return data(postOf(state, post, user))
}

/** What is stored of an uploaded picture or video. Nothing here can cut a frame out of a video. */
const describe = ({ backend }: Ask, file: UploadedFile): Partial<Attachment> => ({
  original: backend.keep(file),
  mime_type: file.type,
  ...measure(file),
  rotate: 0,
  ...(file.type.startsWith('video/') && { cover: coverFor() }),
})

const fileIn = ({ form }: Ask): UploadedFile => {
  const file = form.file('attachment[file]')
  if (!file) throw invalid({ file: "can't be blank" })
  return file
}

const ownAttachment = ({ state, params, user }: UserAsk): Attachment => {
  const attachment = find(state, 'attachments', params.id)
  if (!attachment) throw notFound()
  const isOwn = attachment.user_id === user.id
  const post = state.posts.find(({ attachment_ids }) => attachment_ids?.includes(attachment.id))
  // Whoever takes a colleague's photo out of a post saves the post first, and then deletes the file.
  if (!isOwn && post && !isAdmin(state, post.space_id, user)) throw forbidden()
  return attachment
}

export const postRoutes = forUsers('/core/api/v1', {
  'GET /posts': ({ state, query, user }) => {
    const tab = find(state, 'tabs', query.get('tab_id'))
    // A tab id decides alone once it is sent: an unknown tab gives undefined, which matches no
    // post, and space_id is not consulted.
    const spaceId = query.has('tab_id') ? tab?.space_id : query.get('space_id')
    return data(
      state.posts
        .filter(({ space_id }) => space_id === spaceId)
        .toSorted((a, b) => Number(b.id) - Number(a.id))
        .map(post => postOf(state, post, user)),
    )
  },
  'GET /posts/:id': ask => data(postOf(ask.state, postNamed(ask), ask.user)),
  'POST /posts': ask => {
    const { tab_id, space_id } = Body(ask.json)?.post ?? {}
    // The first one present wins: the space named, the tab's space, then the user's profile space.
    const spaceId = space_id ?? find(ask.state, 'tabs', tab_id)?.space_id ?? ask.user.profile_space_id ?? ''
    return publish(ask, spaceId, contentOf(ask))
  },
  'PATCH /posts/:id': ask =>
    data(postOf(ask.state, Object.assign(managedPost(ask), contentOf(ask)), ask.user)),
  'DELETE /posts/:id': ask => {
    const post = managedPost(ask)
    ask.state.posts = ask.state.posts.filter(other => other !== post)
    return nothing()
  },
  'POST /posts/:id/repost': ask => {
    const post = postNamed(ask)
    const spaceId = Body(ask.json)?.post?.space_id ?? ''
    // If B reposts A, a repost of B stores A's id, so chains don't form. The content is built
    // here, so the rule that a post needs text or attachments isn't applied.
    return publish(ask, spaceId, {
      original_post_id: post.original_post_id ?? post.id,
      data: { type: 'posts' },
    })
  },

  'POST /post_attachments': ask => {
    const { backend, state, form, user } = ask
    const attachment: Attachment = {
      ...describe(ask, fileIn(ask)),
      id: backend.newId(),
      user_id: user.id,
      timestamp: form.number('attachment[timestamp]') ?? Date.now(),
    }
    const postId = form.text('attachment[post_id]')
    if (postId) {
      // The rights check reads the id from params, so the form's post id is put in its place. It
      // throws before the attachment is stored, so a refused post leaves no attachment record.
      const post = managedPost({ ...ask, params: { id: postId } })
      post.attachment_ids = [...(post.attachment_ids ?? []), attachment.id]
    }
    state.attachments.push(attachment)
    return data(attachmentOf(attachment))
  },
  'PATCH /post_attachments/:id': ask =>
    data(attachmentOf(Object.assign(ownAttachment(ask), describe(ask, fileIn(ask))))),
  'DELETE /post_attachments/:id': ask => {
    const attachment = ownAttachment(ask)
    ask.state.attachments = ask.state.attachments.filter(other => other !== attachment)
    return nothing()
  },

  'POST /social/likes/like': ({ backend, state, json, user }) => {
    const { post_id = '', liked } = LikeBody(json) ?? {}
    if (!find(state, 'posts', post_id)) throw notFound()
    // Removing the old like first keeps one per user and post however often it is sent; when liked
    // is false or missing, the removal is all that happens.
    state.likes = state.likes.filter(
      ({ content_id, user_id }) => content_id !== post_id || user_id !== user.id,
    )
    if (liked) state.likes.push({ id: backend.newId(), content_id: post_id, user_id: user.id })
    // Counted after the change, so the answer reflects this user's choice.
    return data({ likes: likesOf(state, post_id).likes })
  },
  'GET /social/likes/content_likes': ({ state, query }) =>
    data(
      state.likes
        .filter(({ content_id }) => content_id === query.get('post_id'))
        .map(({ id, user_id }): Wire.LikedEntityResponse => ({ id, user: personOf(state, user_id) })),
    ),
})
