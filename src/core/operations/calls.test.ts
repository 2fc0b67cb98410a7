import { expect, test } from 'vitest'
import { CallHistoryListFilter } from '../../models/calls/CallHistoryList'
import { startApplication } from '../applicationForTests'

test('whoever looked at missed calls finds all of them the next time', () => {
  const { app, model } = startApplication({})
  model.callHistoryList.setFilter(CallHistoryListFilter.Missed)
  app.navigateToCallHistoryScreen()
  expect(model.callHistoryList.filter).toBe(CallHistoryListFilter.All)
})
