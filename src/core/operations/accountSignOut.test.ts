import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { recordedAnalytics } from '../../platform/analytics/index.web'
import { setConnectivity } from '../../platform/connectivity/index.web'
import { credentials } from '../../platform/credentials'
import { failure } from '../applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../bootstrappedForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const start = async (answers: Parameters<typeof bootstrapApplication>[1] = {}) => {
  const started = await bootstrapApplication(SIGNED_IN, answers)
  started.model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(1000)
  return started
}

test('signing out tells the services, then forgets the user everywhere, once', async () => {
  const { app, model, sent, written, aside, screens } = await start()
  const { udid } = model.device
  aside.push('/data/appData.json', '/data/appLogs.json')
  model.logsCtrl.saveLog('sign-in', 'account', 'done', '')
  sent.length = written.length = 0

  app.logout()
  app.logout()
  expect(sent).toEqual([
    ['deleteDevice', { udid }],
    ['sendLogs', { logs: [expect.objectContaining({ name: 'sign-in' })] }],
  ])
  // An application that is killed now must not bring the user back.
  expect(written).toMatchObject([
    ['/data/appData.json', { profile: { id: '' } }],
    ['/data/appLogs.json', { requests: [] }],
  ])
  expect(aside).toEqual([])
  expect(await credentials.get('accessToken')).toBeUndefined()
  expect(recordedAnalytics().at(-1)).toEqual({ userId: undefined })
  expect(screens()).toEqual(['BottomBar', 'Welcome'])
})

test('nothing that a user set in motion reaches the next one', async () => {
  let answer: (profile: object) => void = () => {}
  const { app, model, sent, screens } = await start({
    getProfile: () =>
      new Promise(resolve => {
        answer = resolve
      }),
    setAdvertisingViewed: failure(),
  })
  model.navigationIsReady = false
  app.navigateToNews()
  await app.setAdvertisingViewed('a').catch(() => {})
  app.logout()
  sent.length = 0
  app.missedReads.repeat()
  answer({ id: '7', first_name: 'Emma' })
  model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(1000)
  expect(model.profile.id).toBe('')
  expect(screens()).not.toContain('MyNews')
  expect(sent.map(([name]) => name)).not.toContain('setAdvertisingViewed')
})

test('the next user is brought up to date like the first', async () => {
  const { app, model, sent } = await start({ deleteDevice: undefined })
  app.logout()
  sent.length = 0
  model.session.setTokens({ access_token: 'next', refresh_token: '' })
  model.profile.setFromApi({ id: '8', profile_space_id: '80' })
  await vi.advanceTimersByTimeAsync(10)
  expect(sent.map(([name]) => name)).toEqual(
    expect.arrayContaining(['getUserState', 'getSpace', 'getUserComplaints', 'updateDevice']),
  )
})

test('a device that was signed out without a network is taken from its user before the next one', async () => {
  let answer: Error | undefined = failure()
  const { app, model, sent } = await start({ deleteDevice: () => answer })
  app.logout()
  await vi.advanceTimersByTimeAsync(10)
  setConnectivity({ type: 'none', reachable: false })
  setConnectivity({ type: 'wifi', reachable: true })
  await vi.advanceTimersByTimeAsync(10)
  expect(sent.filter(([name]) => name === 'deleteDevice')).toHaveLength(2)

  answer = undefined
  sent.length = 0
  model.session.setTokens({ access_token: 'next', refresh_token: '' })
  model.profile.setFromApi({ id: '8', profile_space_id: '80' })
  await vi.advanceTimersByTimeAsync(10)
  const ofDevice = sent.map(([name]) => name).filter(name => name.endsWith('Device'))
  expect(ofDevice).toEqual(['deleteDevice', 'updateDevice'])
})

test.each([
  { answer: undefined, signedIn: false },
  { answer: failure(500), signedIn: true },
  { answer: failure(), signedIn: true },
])(
  'an account deletion that ends with $answer.httpStatus leaves the user signed in: $signedIn',
  async ({ answer, signedIn }) => {
    const { app, model, screens } = await start({ deleteProfile: answer })
    await app.deleteProfile()
    expect(model.session.isAuthorized).toBe(signedIn)
    expect(model.snacksCtrl.visible).toBe(signedIn)
    expect(screens().at(-1)).toBe(signedIn ? 'Spaces' : 'Welcome')
  },
)
