/*
 * Checks that a change which the server accepts with an empty answer is followed by a read, so
 * that the application learns what has changed.
 */
import { expect, test } from 'vitest'
import { Space } from '../../models/spaces/Space'
import type { Application } from '../Application'
import { startApplication } from '../applicationForTests'

const space = new Space({ id: '5' })

test.each<[string, (app: Application) => Promise<unknown>, string]>([
  ['updateUser', app => app.updateUser({ first_name: 'Emma' }), 'getProfile'],
  ['bindIdentityProvider', app => app.bindSocialProvider('token', 'google'), 'getProfile'],
  ['updateSpace', app => app.updateSpace('5', { name: 'Bakery' }), 'getSpace'],
  ['createTab', app => app.createTab('5', { type: 'posts', visible: true }), 'getSpace'],
  ['updateTab', app => app.changeContacts('5', { email: 'a@b.example' }), 'getSpace'],
  ['joinSpace', app => app.joinSpace(space), 'getSpace'],
])('%s was accepted without a word: what has changed is read', async (name, change, read) => {
  // The change itself gets no answer, while both reads get one; the contacts tab is there for the
  // changeContacts row.
  const { app, sent } = startApplication({
    [name]: undefined,
    getProfile: { id: '7' },
    getSpace: { id: '5', tabs: [{ id: 't', type: 'contacts' }] },
  })
  await change(app)
  // Only the last two requests are compared, so a change may ask for something before it is sent.
  expect(sent.map(([request]) => request).slice(-2)).toEqual([name, read])
})
