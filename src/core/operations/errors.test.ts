import { expect, test, vi } from 'vitest'
import { Comment } from '../../models/feed/Comment'
import { StatusForm } from '../../models/spacePage/StatusForm'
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
  const error = Object.assign(failure(422), { handled })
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
  for (const status of [422, 500, undefined]) {
    const { app, sent } = startApplication({ [row.change]: failure(status) })
    await row.make(app)
    const names = sent.map(([name]) => name)
    expect(names).toEqual(status === 422 ? [row.change] : [row.change, row.reads])
  }
})
