/*
 * Plays a user who writes, answers, changes and deletes comments while the server is slow,
 * refuses, or loses its answer. A `CommentsController` for post `p` turns its field into requests,
 * and the checks compare what the field still holds, what the list shows and what was sent. The
 * server of `start` keeps its comments in an array that grows as they are sent, so a later read
 * returns what was stored before. Drafts live in the model, which is why two controllers for one
 * post share their text. Tests replace entries of `answers` to break or delay single requests.
 */
import { autorun } from 'mobx'
import { expect, test, vi } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { CommentsController } from '../../models/feed/CommentsController'
import { LikedUsersList } from '../../models/feed/LikedUsersList'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import type { AppController } from '../AppController'
import { failure, startApplication } from '../applicationForTests'

const comment = (id: number, extra: Partial<Wire.Comment> = {}): Wire.Comment => ({
  comment_id: id,
  comment: `Comment ${id}`,
  content_id: 'p',
  ...extra,
})

/** A post whose comments change as the user writes. */
const start = (
  answers: Parameters<typeof startApplication>[0] = {},
  comments = [comment(9), comment(10)],
) => {
  const started = startApplication({
    getEntityComments: () => ({ comments: [...comments] }),
    getEntitySocialStatus: {},
    // The comment is stored under the id 100 whatever came before, so a test that tells two sent
    // comments apart by id needs a handler of its own. The answer counts the new one, too: with
    // two there before, it says 3.
    sendComment: (sent: Wire.Comment4Export) => {
      comments.push({ ...sent, comment_id: 100 })
      return { comments: comments.length }
    },
    updateComment: { updated_at: '2030-01-01T00:00:00Z' },
    removeComment: { comments_count: 1 },
    ...answers,
  })
  started.model.profile.setFromApi({ id: 'u', profile_space_id: 's' })
  const post = started.model.posts.addFromApi({ id: 'p' })
  const ctrl = new CommentsController(started.model, 'p')
  const shown = () => ctrl.list.comments.map(({ id }) => Number(id))
  const asked = (name: string) => started.sent.filter(([asked]) => asked === name).map(([, params]) => params)
  return { ...started, post, ctrl, shown, asked }
}

test('an answer joins its thread, however deep the comment that it answers', async () => {
  const { app, post, ctrl, shown, asked } = start({}, [comment(9), comment(10, { root_comment_id: 9 })])
  await app.getEntityComments('p')
  const answered = ctrl.list.get('10')
  if (answered) ctrl.onReply(answered)
  ctrl.setMessage('Me too')
  await ctrl.onMessageAdd()
  // Comment 10 is itself an answer to 9, so the new one is sent to the root 9 and not to 10. Both
  // then stand side by side in that thread.
  expect(asked('sendComment')).toMatchObject([{ space_id: 's', root_comment_id: 9, comment: 'Me too' }])
  expect(shown()).toEqual([9, 10, 100])
  expect(ctrl.list.getAnswers('9').map(({ id }) => id)).toEqual(['10', '100'])
  expect(post.commentsCount).toBe(3)
  expect(ctrl).toMatchObject({ message: '', comment: undefined, sending: false })
})

test('what was written stays until the server has it, and is sent once', async () => {
  const { ctrl, answers, asked, model } = start({ sendComment: failure(500) })
  ctrl.setMessage('Is it fresh?')
  await Promise.all([ctrl.onMessageAdd(), ctrl.onMessageAdd()])
  expect(ctrl.message).toBe('Is it fresh?')
  expect(asked('sendComment')).toHaveLength(1)
  expect(model.snacksCtrl.message).not.toBe('')
  // The server takes the comment this time, but the list cannot be read afterwards. That must not
  // keep the words in the field, or the user might send them again.
  answers.sendComment = () => {
    answers.getEntityComments = failure()
    return { comments: 1 }
  }
  await ctrl.onMessageAdd()
  expect(ctrl.message).toBe('')
})

test.each([
  { isLoaded: true, isStored: true, sent: 1 },
  { isLoaded: false, isStored: true, sent: 1 },
  { isLoaded: true, isStored: false, sent: 2 },
  { isLoaded: false, isStored: false, sent: 2 },
])('a comment without an answer joins an older one that says the same once: %j', async row => {
  const at = (time: number) => ({ comment: 'Is it fresh?', created_at: new Date(time).toISOString() })
  // This older comment has the same words and the same space, but dates from the epoch. It must
  // not be taken for proof that the new one has arrived.
  const comments = [comment(9, { space_id: 's', ...at(0) })]
  const { app, answers, ctrl, asked, shown } = start({}, comments)
  if (row.isLoaded) await app.getEntityComments('p')
  answers.sendComment = (sent: Wire.Comment4Export) => {
    const isFirst = asked('sendComment').length === 1
    if (row.isStored || !isFirst) comments.push({ ...sent, comment_id: 100, ...at(Date.now()) })
    // The first try fails either way: without a status when the comment was stored, so that its
    // fate is open, and with 500 when it was not.
    return isFirst ? failure(row.isStored ? undefined : 500) : { comments: 2 }
  }
  ctrl.setMessage('Is it fresh?')
  // A stored comment counts as sent although its request failed, since the list turns out to hold
  // it. Otherwise the call says false, the words stay, and the second try stores them.
  expect(await ctrl.onMessageAdd()).toBe(row.isStored)
  if (!row.isStored) expect(await ctrl.onMessageAdd()).toBe(true)
  expect([asked('sendComment').length, shown(), ctrl.message]).toEqual([row.sent, [9, 100], ''])
})

test.each([true, false])(
  'whoever leaves in the middle of an answer goes on with it after a restart, with the thread loaded: %s',
  async isLoaded => {
    const { app, model, ctrl } = start({}, [comment(9)])
    await app.getEntityComments('p')
    const [answered] = ctrl.list.comments
    if (answered) ctrl.onReply(answered)
    ctrl.setMessage('Me t')
    const saved = JSON.parse(JSON.stringify(model.commentDrafts.serialize()))
    const after = start({}, [comment(9)])
    after.model.commentDrafts.load(saved)
    const again = new CommentsController(after.model, 'p')
    // The words are there before the thread is. The comment that they answer can be shown only
    // once the list holds it.
    expect(again).toMatchObject({ message: 'Me t', comment: undefined })
    if (isLoaded) await after.app.getEntityComments('p')
    expect(again.comment?.id).toBe(isLoaded ? '9' : undefined)
    // The draft knows its root: the answer goes to 9 even in the row where the test has not loaded
    // the thread.
    await again.onMessageAdd()
    expect(after.asked('sendComment')).toMatchObject([{ root_comment_id: 9, comment: 'Me t' }])
    expect(after.model.commentDrafts.serialize()).toEqual({})
  },
)

test.each([404, 500])('a post is gone only when the server says so, as with %i', async status => {
  const { app, ctrl } = start({ getEntityComments: failure(status) })
  await app.getEntityComments('p').catch(() => {})
  expect(ctrl.list).toMatchObject({ failed: true, isPostGone: status === 404 })
})

test.each([true, false])(
  'a comment leaves its field at once, and the next one follows it there when it is refused: %s',
  async isRefused => {
    const { ctrl, model, asked, answers } = start()
    if (isRefused) answers.sendComment = failure(500)
    ctrl.setMessage('Fresh?')
    const sending = ctrl.onMessageAdd()
    // Checked before anything is awaited: the comment has moved from the field to the end of the
    // list while its request is still open.
    expect([ctrl.message, ctrl.list.comments.at(-1)?.message]).toEqual(['', 'Fresh?'])
    ctrl.setMessage('And warm')
    // Nobody knows yet whether it arrives.
    expect(model.commentDrafts.serialize()).toMatchObject({ p: { message: 'Fresh? And warm' } })
    await sending
    // Refused words go back in front of what was typed meanwhile, joined by a space. In neither
    // case is the next comment sent by itself, so one request is all.
    expect(ctrl.message).toBe(isRefused ? 'Fresh? And warm' : 'And warm')
    expect(asked('sendComment')).toMatchObject([{ comment: 'Fresh?' }])
  },
)

test('whoever comes back while a comment is on its way sends the next one after it, and loses neither', async () => {
  const { ctrl, model, asked, answers } = start()
  answers.sendComment = failure(500)
  ctrl.setMessage('Fresh?')
  const sending = ctrl.onMessageAdd()
  const next = new CommentsController(model, 'p')
  next.setMessage('And warm')
  // The second controller waits for the comment of the first. As that one is refused, it sends
  // nothing, says false, and finds both texts in its field in the order in which they were
  // written.
  expect(await next.onMessageAdd()).toBe(false)
  await sending
  expect(asked('sendComment')).toHaveLength(1)
  expect([next.message, next.sending]).toEqual(['Fresh? And warm', false])
})

test('the list shows what was sent once, whoever reads it when, and though it is not read again', async () => {
  const { app, ctrl, answers, asked } = start()
  await app.getEntityComments('p')
  const said = () => ctrl.list.rootComments.map(({ message }) => message)
  const all = ['Comment 9', 'Comment 10', 'Fresh?']
  const { sendComment: take, getEntityComments: read } = answers as Record<string, (sent: unknown) => unknown>
  let answer = () => {}
  answers.sendComment = (sent: unknown) => {
    const taken = take?.(sent)
    return new Promise(resolve => {
      answer = () => resolve(taken)
    })
  }
  ctrl.setMessage('Fresh?')
  const sending = ctrl.onMessageAdd()
  expect(said()).toEqual(all)
  await vi.waitFor(() => expect(asked('sendComment')).toHaveLength(1))
  // The server has stored the comment, but its sender has no answer yet. The list now knows it
  // from two sides, as sent and as read, and must show it once.
  await app.getEntityComments('p')
  expect(said()).toEqual(all)
  // The read after the answer fails, so the sent comment has to stay in the list by itself until a
  // later read brings it.
  answers.getEntityComments = failure()
  answer()
  await sending
  expect(said()).toEqual(all)
  answers.getEntityComments = read
  await app.getEntityComments('p')
  expect(said()).toEqual(all)
})

test('better words for an older comment that come while it is changed are not lost', async () => {
  const { app, ctrl } = start()
  await app.getEntityComments('p')
  const [first] = ctrl.list.comments
  if (first) ctrl.onMessageEdit(first)
  expect(ctrl.hasMessageChanges).toBe(false)
  ctrl.setMessage('Better')
  const sending = ctrl.onCommentUpdate()
  ctrl.setMessage('Better still')
  await sending
  // `Better` is saved, but the field has moved on to other words. To close the edit now would lose
  // them, so it stays open.
  expect(ctrl).toMatchObject({ isEdit: true, message: 'Better still', hasMessageChanges: true })
})

test('what was sent from one screen is not offered again by another that shows the same post', async () => {
  const { ctrl, model } = start()
  ctrl.setMessage('Is it fresh?')
  const above = new CommentsController(model, 'p')
  // `above` sends the text that was typed through `ctrl`: both work on the one draft of the post,
  // so both fields are empty afterwards.
  await above.onMessageAdd()
  expect([above.message, ctrl.message]).toEqual(['', ''])
})

test('a comment leaves its field as soon as it is taken, and the next one can be sent', async () => {
  const { ctrl, answers, asked } = start()
  // This read never ends. The field has to be free once `sendComment` is answered, so the test
  // watches the field and does not wait for the call.
  answers.getEntityComments = () => new Promise(() => {})
  for (const text of ['Fresh?', 'And warm?']) {
    ctrl.setMessage(text)
    void ctrl.onMessageAdd()
    await vi.waitFor(() => expect(ctrl).toMatchObject({ message: '', sending: false }))
  }
  expect(asked('sendComment')).toMatchObject([{ comment: 'Fresh?' }, { comment: 'And warm?' }])
})

test('the user sees their answer in a long thread', async () => {
  const { app, ctrl } = start({}, [
    comment(9),
    ...[10, 11, 12, 13].map(id => comment(id, { root_comment_id: 9 })),
  ])
  await app.getEntityComments('p')
  const [root] = ctrl.list.rootComments
  if (root) ctrl.onReply(root)
  ctrl.setMessage('Me too')
  await ctrl.onMessageAdd()
  expect(root?.showAllAnswers).toBe(true)
})

test.each([
  ['nothing', '', false],
  ['blanks', '   ', false],
  ['200 letters', 'a'.repeat(200), true],
  ['201 letters', 'a'.repeat(201), false],
])('%s can be sent: %s', (_what, text, can) => {
  const { ctrl } = start()
  ctrl.setMessage(text)
  expect(ctrl.messageField.isValid).toBe(can)
})

test('the user changes and deletes a comment, and it keeps its place', async () => {
  const { app, ctrl, post } = start({}, [comment(9, { created_at: '2029-01-01' }), comment(10)])
  await app.getEntityComments('p')
  const [first, second] = ctrl.list.comments
  if (!first || !second) throw new Error('There are two')
  ctrl.onMessageEdit(first)
  ctrl.setMessage('Better')
  await ctrl.onCommentUpdate()
  expect(first).toMatchObject({ message: 'Better', beenEdited: true })
  await app.removeComment(first)
  // A deleted comment keeps its place as the same object, while `firstComment` passes over it to
  // the next. The count of 1 is what the server answered.
  expect(ctrl.list.rootComments).toEqual([first, second])
  expect(ctrl.list.firstComment).toBe(second)
  expect(post.commentsCount).toBe(1)
})

test.each([
  ['updateComment', 'This no longer exists'],
  ['removeComment', ''],
] as const)('a comment that somebody else has deleted is shown as deleted: %s', async (change, said) => {
  const comments = [comment(9)]
  const gone = Object.assign(failure(404), { details: { error: 'object does not exist' } })
  const { app, ctrl, model } = start({ [change]: gone }, comments)
  model.appCtrl = { currentScreen: 'CommentsScreen', destroy() {} } as AppController
  await app.getEntityComments('p')
  const first = ctrl.list.firstComment
  if (!first) throw new Error('There is one')
  // The server now marks the comment as deleted without a word to the app, which finds out when
  // its own change comes back with 404.
  comments[0] = comment(9, { is_deleted: true })
  await (change === 'updateComment' ? app.updateComment(first, 'Better') : app.removeComment(first))
  await vi.waitFor(() => expect(first.isDeleted).toBe(true))
  // A change that came too late is reported. A removal has got what it wanted, so nothing is said.
  expect(model.snacksCtrl.message).toBe(said)
})

test('better words for a comment are not lost to another one without a question', async () => {
  const { app, ctrl } = start()
  const questions: (() => unknown)[] = []
  const confirmRenderer = (_: unknown, { onConfirm }: ConfirmModalConfig) => {
    questions.push(onConfirm ?? (() => {}))
    return () => null
  }
  Object.assign(app, { modalRenderers: { confirmRenderer } })
  await app.getEntityComments('p')
  const [first, second] = ctrl.list.comments
  if (!first || !second) throw new Error('There are two')
  ctrl.onMessageEdit(first)
  ctrl.onMessageEdit(second)
  expect(questions).toEqual([])
  ctrl.setMessage('Better')
  // Both handlers are called without `ctrl` before them, so they have to be bound to it. Each asks
  // first because `Better` is not saved, and until somebody confirms, the edit stays as it was.
  for (const turn of [ctrl.onReply, ctrl.onMessageEdit]) turn(first)
  expect(ctrl).toMatchObject({ comment: second, message: 'Better' })
  expect(questions).toHaveLength(2)
  // The first question came from `onReply`, so a yes leads to an answer to `first` with an empty
  // field.
  questions[0]?.()
  expect(ctrl).toMatchObject({ comment: first, isEdit: false, message: '' })
})

test.each<[string, Partial<Wire.Comment>, boolean]>([
  ['from the own page', { space_id: 's', user_id: 'u' }, true],
  ['from another page', { space_id: 't', user_id: 'v' }, false],
  ['of the user, from nowhere', { user_id: 'u' }, true],
  ['of somebody else, from nowhere', { user_id: 'v' }, false],
  ['of nobody', {}, false],
])('a comment %s can be changed: %s', async (_whose, record, isMine) => {
  const { app, ctrl } = start({}, [comment(1, record)])
  await app.getEntityComments('p')
  // Where no space is named the user decides: `u` is the own id, `v` is not, and a comment with
  // neither is nobody's to change.
  expect(ctrl.list.firstComment?.isMine).toBe(isMine)
})

test('a page of posts asks for counters, then for the comments that there are, and whose they are', async () => {
  const { app, model, sent } = start({
    getEntitySocialStatus: ({ entityId }: { entityId: string }) => ({ comments: entityId === 'p' ? 2 : 0 }),
    getEntityComments: { comments: [comment(1, { space_id: 't', user_id: 'v' })] },
    getUsersById: [{ id: 'v', profile_space: { id: 't', name: 'Daniel' } }],
  })
  const posts = ['p', 'q'].map(id => model.posts.addFromApi({ id }))
  app.getSocialStatus4PostsList(['p', 'q'])
  // The name needs the answer to the last of the four requests, so all are out by then. Post `q`
  // has no comments by its counter, and none are asked for.
  await vi.waitFor(() => expect(posts[0]?.comments?.firstComment?.authorName).toBe('Daniel'))
  expect(sent.map(([name]) => name)).toEqual([
    'getEntitySocialStatus',
    'getEntitySocialStatus',
    'getEntityComments',
    'getUsersById',
  ])
  sent.length = 0
  await app.getPostSocialStatus('p')
  expect(sent).toHaveLength(1)
})

test('a like shows what the server says, and a second tap meanwhile means nothing', async () => {
  const { app, ctrl, post, asked, answers } = start({ setLike: { likes: 5 }, setEntityLike: { likes: 1 } })
  post.setFromApi({ id: 'p', likes_count: 4 })
  await Promise.all([app.setLike4Post(post), app.setLike4Post(post)])
  expect(post).toMatchObject({ likesCount: 5, liked: true })
  expect(asked('setLike')).toEqual([{ post_id: 'p', liked: true }])
  // Taking the like back fails: count and mark must be what the server last said, and
  // `likeLoading` must be false so that another tap can count.
  answers.setLike = failure()
  await app.setLike4Post(post).catch(() => {})
  expect(post).toMatchObject({ likesCount: 5, liked: true, likeLoading: false })

  await app.getEntityComments('p')
  const [comment] = ctrl.list.comments
  if (comment) await app.setEntityLike(comment)
  expect(asked('setEntityLike')).toEqual([{ liked: true, content_type: 'post_comment', content_id: '9' }])
  expect(comment).toMatchObject({ likesCount: 1, liked: true })
})

test('whoever turns to another comment while one is on its way goes on with that', async () => {
  const { app, ctrl, asked } = start()
  await app.getEntityComments('p')
  const [first, second] = ctrl.list.comments
  if (!first || !second) throw new Error('There are no comments')
  ctrl.setMessage('Thanks')
  let sending = ctrl.onMessageAdd()
  ctrl.onReply(first)
  ctrl.setMessage('you too')
  await sending
  // The end of the first request must not clear the field, which by now belongs to an answer to
  // `first`.
  expect(ctrl).toMatchObject({ comment: first, message: 'you too' })

  sending = ctrl.onMessageAdd()
  ctrl.onMessageEdit(second)
  await sending
  expect(ctrl).toMatchObject({ comment: second, isEdit: true, message: 'Comment 10' })
  expect(asked('sendComment')).toMatchObject([{ comment: 'Thanks' }, { root_comment_id: 9 }])
  ctrl.clearComment()
  expect(ctrl).toMatchObject({ comment: undefined, isEdit: false, message: '' })
})

test('an answer that was begun is there again when an older comment has been changed', async () => {
  const { app, ctrl } = start()
  await app.getEntityComments('p')
  const [first, second] = ctrl.list.comments
  if (!first || !second) throw new Error('There are no comments')
  ctrl.onReply(first)
  ctrl.setMessage('Half an ans')
  // No question is needed to turn from an answer to an edit: the half answer is set aside and
  // comes back when the edit is saved.
  ctrl.onMessageEdit(second)
  ctrl.setMessage('Better words')
  await ctrl.onCommentUpdate()
  expect(second.message).toBe('Better words')
  expect(ctrl).toMatchObject({ comment: first, isEdit: false, message: 'Half an ans' })
})

test('the age of a comment that stays on the screen grows', async () => {
  // The clock is replaced before the comment is dated, so its age starts at zero on the same clock
  // that is moved below.
  vi.useFakeTimers()
  const { app, ctrl } = start({}, [comment(9, { created_at: new Date().toISOString() })])
  await app.getEntityComments('p')
  const shown: string[] = []
  const hide = autorun(() => shown.push(ctrl.list.get('9')?.dateInWords ?? ''))
  vi.advanceTimersByTime(3_600_000)
  expect([shown[0], shown.at(-1)]).toEqual(['1 second', '1 hour'])
  hide()
  // Once nobody watches the age, the timer that keeps it growing must be gone, too.
  expect(vi.getTimerCount()).toBe(0)
  vi.useRealTimers()
})

test('lists of people follow the server and leave out whom the user has blocked', async () => {
  const like = (id: string) => ({ id, user: { profile_space: { id: `s${id}` } } })
  const { model, post, answers, asked } = start({
    getLikedUsers: [like('1'), like('2')],
    getEntityCommentedUsers: { commented_users: ['v', 'w', 'v'].map(user_id => ({ user_id })) },
    getUsersById: ({ userIds }: { userIds: string[] }) => userIds.map(id => ({ id })),
  })
  const likers = new LikedUsersList(model, 'p')
  await likers.onRefresh()
  model.complaints.addFromApi({ id: 'c', is_author: true, space: { id: 's1' } })
  expect(likers.list.map(({ space }) => space.id)).toEqual(['s2'])
  answers.getLikedUsers = [like('1')]
  await likers.onRefresh()
  expect(likers.isEmpty).toBe(true)

  const { commentedUsers } = post
  await commentedUsers.onRefresh()
  expect(commentedUsers.list.map(({ id }) => id)).toEqual(['v', 'w'])
  answers.getEntityCommentedUsers = { commented_users: [] }
  await commentedUsers.onRefresh()
  expect(commentedUsers.isEmpty).toBe(true)
  // The second refresh finds nobody who has commented and so asks for no users; the one request is
  // from the first.
  expect(asked('getUsersById')).toHaveLength(1)
})

test('who has written comments is asked for anew, a hundred at a time', async () => {
  const people = Array.from({ length: 250 }, (_, at) => ({ user_id: `u${at}`, space_id: `s${at}` }))
  // Each of the 250 writes twice, yet is asked for once: 500 comments lead to groups of 100, 100
  // and 50.
  const comments = [...people, ...people].map((author, at) => comment(at + 1, author))
  const { app, model, ctrl, asked } = start(
    {
      getUsersById: ({ userIds }: { userIds: string[] }) =>
        userIds.map(id =>
          id === 'u1'
            ? { id, deleted: true }
            : { id, profile_space: { id: id.replace('u', 's'), name: 'Emma Lind' } },
        ),
    },
    comments,
  )
  // Both spaces are known under an older name, and still their owners are asked for: `s0` must get
  // its new name, and `s1` must show as deleted.
  for (const id of ['s0', 's1']) model.spaces.addFromApi({ id, name: 'Emma', description: 'Baker', lat: 55 })
  await app.getEntityComments('p')
  const names = () => ctrl.list.comments.slice(0, 3).map(({ authorName }) => authorName)
  await vi.waitFor(() => expect(names()).toEqual(['Emma Lind', 'Deleted profile', 'Emma Lind']))
  expect(asked('getUsersById').map(params => (params as { userIds: string[] }).userIds.length)).toEqual([
    100, 100, 50,
  ])
  // The short record that came with the user must not wipe out what was known of the space.
  expect(model.spaces.get('s0')).toMatchObject({ description: 'Baker', lat: 55, isWhole: false })
})

test('a comment that seemed lost leaves its field once the list shows it, and other words for it change it', async () => {
  const comments = [comment(9)]
  const { app, answers, ctrl, asked } = start({}, comments)
  await app.getEntityComments('p')
  const { getEntityComments } = answers
  // The comment is stored, but the sender learns nothing: the answer fails, and so does the next
  // read. Ids follow the length of the array, which makes 101 in the first round and 102 in the
  // second.
  answers.sendComment = (sent: Wire.Comment4Export) => {
    comments.push({ ...sent, comment_id: 100 + comments.length })
    answers.getEntityComments = failure()
    return failure()
  }
  for (const read of [true, false]) {
    ctrl.setMessage('Fresh?')
    await ctrl.onMessageAdd()
    expect(ctrl.message).toBe('Fresh?')
    answers.getEntityComments = getEntityComments
    if (read) await app.getEntityComments('p')
    else {
      // The lost comment turns out to be in the list, so the new words change it and are not sent
      // as another one. Hence two comments sent in two rounds, and one update for the id 102.
      ctrl.setMessage('Is it fresh?')
      await ctrl.onMessageAdd()
    }
    expect(ctrl.message).toBe('')
  }
  expect(asked('sendComment')).toHaveLength(2)
  expect(asked('updateComment')).toEqual([{ comment: 'Is it fresh?', comment_id: '102' }])
})

test('words that were lost become an answer to somebody without a wait', async () => {
  const { app, answers, ctrl, asked } = start()
  await app.getEntityComments('p')
  const { sendComment } = answers
  answers.sendComment = failure()
  ctrl.setMessage('Fresh?')
  await ctrl.onMessageAdd()
  answers.sendComment = sendComment
  const [first] = ctrl.list.rootComments
  // The words still wait in the field and go along into the answer, so the second request must
  // carry the root 9.
  if (first) ctrl.onReply(first)
  void ctrl.onMessageAdd()
  const answer = { comment: 'Fresh?', root_comment_id: 9 }
  await vi.waitFor(() => expect(asked('sendComment')).toMatchObject([{}, answer]))
})

test('other words that seemed lost leave their field once the list shows them', async () => {
  const comments = [comment(9)]
  const { app, answers, ctrl } = start({}, comments)
  await app.getEntityComments('p')
  const [mine] = ctrl.list.comments
  if (mine) ctrl.onMessageEdit(mine)
  await app.getEntityComments('p')
  ctrl.setMessage('Better')
  answers.updateComment = failure()
  await ctrl.onCommentUpdate()
  await app.getEntityComments('p')
  expect([ctrl.isEdit, ctrl.message]).toEqual([true, 'Better'])
  // The change has arrived after all. As soon as the list shows the words in the field, the edit
  // has nothing left to save and closes.
  comments[0] = { ...comment(9), comment: 'Better' }
  await app.getEntityComments('p')
  expect([ctrl.isEdit, ctrl.message]).toEqual([false, ''])
})
