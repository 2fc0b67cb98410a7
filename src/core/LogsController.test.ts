/*
 * Checks the flow log from both ends: what it keeps and hides when saved and loaded again, and
 * when its records leave for the logger service.
 */
import { expect, test } from 'vitest'
import { startApplication } from './applicationForTests'
import { LogsController } from './LogsController'

test('the log keeps its newest records, and no credential in them', () => {
  startApplication()
  const logs = new LogsController()
  // With 200 records of at most 2000 characters, the details come to 400,000, which leaves room
  // for the other fields below the limit checked here.
  for (let at = 0; at < 500; at++) logs.saveLog('signIn', 'Google', String(at), 'x'.repeat(10_000))
  const details = JSON.stringify({ idToken: 'secret', user: { refresh_token: 'secret', name: 'Emma' } })
  logs.saveLog('signIn', 'Google', 'failed', `${details} Authorization: Bearer secret`)

  const file = JSON.stringify(logs.serialize())
  expect(file.length).toBeLessThan(500_000)
  expect(file).toContain('Emma')
  expect(file).not.toContain('secret')

  // Loading puts the saved records before those already made since the start, so 'start' stays the
  // newest and 'failed' comes just before it.
  const next = new LogsController()
  next.saveLog('start', 'App', 'started', '')
  next.load(JSON.parse(file))
  expect(next.requests.at(-1)?.name).toBe('start')
  expect(next.requests.at(-2)?.step).toBe('failed')
})

test('the log goes to its service once, as soon as somebody is signed in', async () => {
  const { model, sent } = startApplication({ sendLogs: undefined })
  const { logsCtrl, session } = model
  logsCtrl.saveLog('hasPlayServices', 'GoogleSignin', 'GoogleSignin.hasPlayServices', 'true')
  logsCtrl.checkAndMaybeSendLogs()
  expect(sent).toEqual([])

  session.setTokens({ access_token: 'token' })
  logsCtrl.checkAndMaybeSendLogs()
  // Recorded while the first batch is on its way: only the entries that were sent are forgotten,
  // so this one has to remain.
  logsCtrl.saveLog('later', '', '', '')
  await expect.poll(() => logsCtrl.requests.map(({ name }) => name)).toEqual(['later'])
  expect(sent).toEqual([['sendLogs', { logs: [expect.objectContaining({ name: 'hasPlayServices' })] }]])
})
