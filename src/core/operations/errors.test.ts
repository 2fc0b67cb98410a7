/*
 * Tests what happens after a request has failed: whether it is logged and thrown, whether the
 * server is asked what it holds, and whether a lost answer counts as a failure. In the last two
 * tables each row pairs a change with the request that reads the same thing back. The application
 * is started with answers for both, and `make` runs the change through the method or form that
 * users of the code call.
 */
import { expect, test, vi } from 'vitest'
import { Comment } from '../../models/feed/Comment'
import { MembersList } from '../../models/spacePage/MembersList'
import { StatusForm } from '../../models/spacePage/StatusForm'
import type { SpaceMember } from '../../models/spaces/parts/SpaceMembers'
import { Space } from '../../models/spaces/Space'
import type { Application } from '../Application'
import { failure, startApplication } from '../applicationForTests'

test.each([
  { silent: true, handled: false, raised: false, logged: 0 },
  { silent: false, handled: false, raised: true, logged: 1 },
  { silent: false, handled: true, raised: false, logged: 1 },
])('a failed request, silent: $silent, handled: $handled', ({ silent, handled, raised, logged }) => {
  const { app } = startApplication()
  const log = vi.spyOn(app.logger, 'error')
  // `handled` is put on the error beforehand, as if somebody had dealt with it already. It stops
  // the throwing but not the logging; `silent` stops both.
  const error = Object.assign(failure(422), { handled })
  // Wrapped in a function, because `toThrow` has to make the call itself to catch what it throws.
  const report = () => app.onApiError(error, silent)
  if (raised) expect(report).toThrow(error)
  else report()
  expect(log).toHaveBeenCalledTimes(logged)
})

const comment = (app: Application) => new Comment(app.model)

test.each<{ change: string; make(app: Application): unknown; reads: string }>([
  {
    change: 'updateSpace',
    make: () => new StatusForm(new Space({ id: '7' })).save(),
    reads: 'getSpace',
  },
  {
    change: 'setEntityLike',
    // Some of these methods reject for their caller. That is ignored here, since the row is about
    // the requests sent.
    make: app => app.setEntityLike(comment(app)).catch(() => {}),
    reads: 'getEntitySocialStatus',
  },
  {
    change: 'setLike',
    make: app => app.setLike4Post(app.model.posts.open('p')).catch(() => {}),
    reads: 'getPost',
  },
  {
    change: 'deletePost',
    make: app => app.deletePost(app.model.posts.open('p')).catch(() => {}),
    reads: 'getPost',
  },
  { change: 'removeComment', make: app => app.removeComment(comment(app)), reads: 'getEntityComments' },
  {
    change: 'updateComment',
    make: app => app.updateComment(comment(app), 'Fresh'),
    reads: 'getEntityComments',
  },
  { change: 'archiveAdvertising', make: app => app.archiveAdvertising('a'), reads: 'getMyAdvertisingList' },
  {
    change: 'bindIdentityProvider',
    make: app => app.bindSocialProvider('token', 'google').catch(() => {}),
    reads: 'getProfile',
  },
])('only after a refusal of $change it is known what the server holds', async row => {
  // 422 is a refusal, so nothing was changed and nothing needs reading. After 500, or a failure
  // without a status, the change may have been made all the same.
  for (const status of [422, 500, undefined]) {
    const { app, sent } = startApplication({
      [row.change]: failure(status),
      [row.reads]: failure(status),
    })
    await row.make(app)
    const names = sent.map(([name]) => name)
    // The whole list is compared, so a refusal followed by a read fails the test, and so does a
    // failed read that is sent again at once.
    expect(names).toEqual(status === 422 ? [row.change] : [row.change, row.reads])
  }
})

const own = { id: 'm', user_id: 'u', role: 'member', status: 'accepted' } as const
test.each<{ change: string; make(app: Application): unknown; reads: string; answer: unknown }>([
  {
    change: 'joinSpace',
    // A membership that is still "processing" is enough: the request to join has arrived.
    make: app => app.joinSpace(app.model.spaces.open('5')),
    reads: 'getSpace',
    answer: { id: '5', membership: { id: 'm', status: 'processing' } },
  },
  {
    change: 'leaveSpace',
    // The space is first stored with a membership; the answer comes without one, which shows that
    // the user has left.
    make: app => app.onLeaveSpace(app.model.spaces.addFromApi({ id: '5', membership: own })),
    reads: 'getSpace',
    answer: { id: '5' },
  },
  {
    change: 'removeMembership',
    make(app) {
      const list = new MembersList(app.model, '5')
      list.syncFromApi([own])
      return app.removeMember(list, list.list[0] as SpaceMember)
    },
    reads: 'getSpaceMembers',
    answer: [],
  },
  {
    change: 'deletePost',
    // Here the read itself fails, and its 404 is the proof that the post is gone.
    make: app => app.deletePost(app.model.posts.open('p')),
    reads: 'getPost',
    answer: failure(404),
  },
  {
    change: 'removeComment',
    // The comment is still in the list that is read back, but marked `is_deleted`, and that has to
    // count as removed.
    make(app) {
      const list = app.model.entityComments.open('p')
      list.setFromApi([{ comment_id: 9, content_id: 'p' }])
      return app.removeComment(list.list[0] as Comment)
    },
    reads: 'getEntityComments',
    answer: { comments: [{ comment_id: 9, content_id: 'p', is_deleted: true }] },
  },
  {
    change: 'archiveAdvertising',
    make: app => app.archiveAdvertising('a'),
    reads: 'getMyAdvertisingList',
    answer: [{ id: 'a', archived: true }],
  },
  {
    change: 'updateSpace',
    // The value must differ from the stored "Open", so that the "Closed" read back can only stem
    // from the change.
    make(app) {
      const form = new StatusForm(app.model.spaces.addFromApi({ id: '5', status: 'Open' }))
      form.field.setValue('Closed')
      return form.save()
    },
    reads: 'getSpace',
    answer: { id: '5', status: 'Closed' },
  },
])('$change is no failure when only its answer got lost', async ({ change, make, reads, answer }) => {
  // The change fails without a status, while the read answers as though the server had made it.
  const { app, model } = startApplication({ [change]: failure(), [reads]: answer })
  // Nothing is caught here, so a change that rejects fails the test before the message is looked
  // at.
  await make(app)
  expect(model.snacksCtrl.message).not.toMatch(/error|Internet/)
})
