/*
 * Checks two operations around calls against a started test application: the filter with which the
 * history opens, and which of two overlapping lookups leads to a call.
 */
import { expect, test, vi } from 'vitest'
import { CallHistoryListFilter } from '../../models/calls/CallHistoryList'
import { CallServiceController } from '../../models/calls/CallServiceController'
import { Space } from '../../models/spaces/Space'
import { calls } from '../../platform/calls'
import { startApplication } from '../applicationForTests'

test('whoever looked at missed calls finds all of them the next time', () => {
  const { app, model } = startApplication({})
  model.callHistoryList.setFilter(CallHistoryListFilter.Missed)
  app.navigateToCallHistoryScreen()
  expect(model.callHistoryList.filter).toBe(CallHistoryListFilter.All)
})

test('whoever turns from one person to the next while both are looked for calls the next', async () => {
  const found: Record<string, () => void> = {}
  // Each lookup stays open until the test resolves it by the owner's id, which lets the test
  // choose the order of the answers.
  vi.spyOn(calls, 'findUser').mockImplementation(
    by =>
      new Promise(resolve => {
        const externalId = 'id' in by ? '' : by.externalId
        found[externalId] = () => resolve({ id: Number(externalId), externalId, name: '' })
      }),
  )
  const call = vi.spyOn(CallServiceController.prototype, 'startCall').mockResolvedValue()
  const { app, model } = startApplication({})
  const callOwner = (id: string) => app.startCall(new Space({ id, user_id: id }))
  const first = callOwner('1')
  // While loading is set, startCall returns at once, so without this the second owner would not be
  // looked for.
  model.callServiceController.setIsLoading(false)
  const second = callOwner('2')
  await vi.waitFor(() => expect(Object.keys(found)).toHaveLength(2))
  found['1']?.()
  await first
  // The first answer arrives after a newer lookup has begun, so isWanted is false and startCall
  // ends before calling.
  expect(call).not.toHaveBeenCalled()
  found['2']?.()
  await second
  expect(call.mock.calls.map(([userId]) => userId)).toEqual(['2'])
})
