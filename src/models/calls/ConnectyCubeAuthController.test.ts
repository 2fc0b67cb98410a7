/*
 * Checks how the line to the calls service is opened, retried and dropped, with the application
 * bootstrapped and the calls platform spied on. The replaced init keeps the settings it is given,
 * so a test can play the service by calling onLost itself. Time is fake, so the pauses between
 * attempts pass at once, and start advances it by nothing to let what is already due run before a
 * test looks.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { bootstrapApplication, SIGNED_IN } from '../../core/bootstrappedForTests'
import { calls } from '../../platform/calls'
import type { CallsSettings } from '../../platform/calls/types'
import { Space } from '../spaces/Space'

let settings: CallsSettings

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(calls, 'isPossible', 'get').mockReturnValue(true)
  vi.spyOn(calls, 'init').mockImplementation(given => {
    settings = given
  })
  vi.spyOn(calls, 'forgetDevice').mockResolvedValue()
  vi.spyOn(calls, 'signOut').mockReturnValue(undefined)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const start = async (answers = {}) => {
  const started = await bootstrapApplication(SIGNED_IN, answers)
  await vi.advanceTimersByTimeAsync(0)
  return { ...started, controller: started.model.connectyCubeAuthController }
}

test('one attempt at a time, then another after each failure, later and later', async () => {
  const signIn = vi.spyOn(calls, 'signIn').mockRejectedValue(new Error('no line'))
  const { controller } = await start()
  expect(signIn).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(1000)
  expect(signIn).toHaveBeenCalledTimes(2)
  // The second failure doubled the pause to 2000, so 1900 is still too early; the 200 that follow
  // bring the third attempt.
  await vi.advanceTimersByTimeAsync(1900)
  expect(signIn).toHaveBeenCalledTimes(2)
  signIn.mockResolvedValue()
  await vi.advanceTimersByTimeAsync(200)
  expect(controller.isConnected).toBe(true)
  settings.onLost()
  expect(controller.isConnected).toBe(false)
  // A lost line is opened again without a pause, which makes this the fourth attempt. Advancing by
  // nothing lets its promise settle.
  await vi.advanceTimersByTimeAsync(0)
  expect([controller.isConnected, signIn.mock.calls.length]).toEqual([true, 4])
})

test('a user who has signed out is not connected any more, and the next one is', async () => {
  const waiting: (() => void)[] = []
  const signIn = vi.spyOn(calls, 'signIn').mockImplementation(() => new Promise(done => waiting.push(done)))
  const { controller, app, model } = await start()
  app.logout()
  expect(calls.signOut).toHaveBeenCalledTimes(1)
  waiting[0]?.()
  // Longer than the longest pause of 60 seconds, so an attempt still planned after signing out
  // would show in the count.
  await vi.advanceTimersByTimeAsync(100_000)
  expect([controller.isConnected, signIn.mock.calls.length]).toEqual([false, 1])
  model.session.setTokens({ access_token: 'other' })
  expect(signIn).toHaveBeenLastCalledWith('other')
})

test('only somebody whom the service does not know is taken for a person without calls', async () => {
  vi.spyOn(calls, 'signIn').mockResolvedValue()
  const { app, model } = await start()
  const space = new Space({ id: '6', user_id: '6' })
  const findUser = vi.spyOn(calls, 'findUser').mockRejectedValue(new Error('offline'))
  await app.startCall(space)
  expect(model.snacksCtrl.message).toContain('the server')
  findUser.mockResolvedValue(undefined)
  await app.startCall(space)
  expect(model.snacksCtrl.message).toContain('update')
  // That the owner is unknown is remembered, so findUser stays at two calls. The failure before
  // was not remembered, or the second call would not have asked.
  await app.startCall(space)
  expect(findUser).toHaveBeenCalledTimes(2)
  expect(model.callServiceController.isLoading).toBe(false)
})

test('whoever calls from a page that is still on its way reaches its owner', async () => {
  vi.spyOn(calls, 'signIn').mockResolvedValue()
  const { app, model } = await start({
    getSpace: ({ id }: { id: string }) => ({ id, user_id: `owner of ${id}` }),
  })
  const findUser = vi.spyOn(calls, 'findUser').mockResolvedValue(undefined)
  // The space is added with an id and a name alone; its owner comes with the answer of getSpace.
  await app.startCall(model.spaces.addFromApi({ id: '6', name: 'Emma' }))
  expect(findUser).toHaveBeenCalledWith({ externalId: 'owner of 6' })
})
