/*
 * Walks a phone sign-in through a bootstrapped application, from the typed number to the accepted
 * code, with the server's answers set by request name. `atNumber` stops at the controller with a
 * number in it, and `atCode` goes on from there by pressing the login. The clock is faked, so
 * delayed answers, the 1500 ms of a refused code and the 60 s countdown pass only when a test
 * advances it. What is checked is the screens opened, the requests sent and the state of the
 * controller.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import type { Application } from '../../core/Application'
import { failure } from '../../core/applicationForTests'
import { bootstrapApplication } from '../../core/bootstrappedForTests'
import { recordedAnalytics } from '../../platform/analytics/index.web'
import { captcha } from '../../platform/captcha'
import type { LoginController } from './LoginController'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  // The captcha spies sit on an object that the tests share. Left in place, they would answer in
  // later tests, one of which needs the token of the real module.
  vi.restoreAllMocks()
})

/**
 * Its length is also the code length that the server announces below, so the fifth digit completes
 * a code and sends it.
 */
const RIGHT = '12345'
/**
 * The tests tell one 422 from another by its `details`: the key names the field and the value
 * gives the reason.
 */
const refusal = (details: Record<string, string>) => Object.assign(failure(422), { details })
const wrongCode = refusal({ password: 'wrong or unexisting' })
/**
 * Lets pending promises and very short timers finish. Ten milliseconds stay far below the delayed
 * answers of 500 ms and the 1500 ms of an error, so those are still pending afterwards.
 */
const settled = () => vi.advanceTimersByTimeAsync(10)

/** The user has opened the phone sign-in and typed a number. */
const atNumber = async (answers: Parameters<typeof bootstrapApplication>[1] = {}) => {
  const started = await bootstrapApplication(undefined, {
    getSystemSettings: { otp_captcha_required: false },
    requestOtp: { uuid: 'u1', length: RIGHT.length, method: 'sms' },
    // A function answers according to what was sent, so one test can have a wrong code refused and
    // the right one taken.
    checkOtp: ({ password }: { password: string }) =>
      password === RIGHT ? { access_token: 'token' } : wrongCode,
    getProfile: { id: '7', verified: true, profile_space_id: '70' },
    ...answers,
  })
  const { app, model, history, sent } = started
  model.setNavigationReady()
  await settled()
  app.navigateToLoginWithPhone()
  await settled()
  // The application makes the controller and hands it to the screen as a parameter. Taking it from
  // the last history entry gives the tests that same instance instead of a second one without a
  // session.
  const [, params] = history.at(-1) ?? []
  const { ctrl } = params as { ctrl: LoginController }
  ctrl.phoneField.setValue('12025550101')
  // One entry for each request of that name, in the order sent, so the length also counts them.
  const requests = (name: string) => sent.flatMap(([sentName, params]) => (sentName === name ? [params] : []))
  return { ...started, ctrl, requests }
}

/** The code is on its way, and the screen that asks for it is open. */
const atCode = async (answers?: Parameters<typeof atNumber>[0]) => {
  // With a refused `requestOtp` this resolves all the same, because `onLogIn` catches the error.
  // The user then remains at the number, or lands on the screen of a blocked account.
  const started = await atNumber(answers)
  await started.ctrl.onLogIn()
  // The countdown looks at the application's status only after this call, which the tests of a
  // sleeping phone depend on.
  started.ctrl.countdown.followApp()
  return started
}

describe('the number', () => {
  test('leads to the code, which may be asked for again in a minute', async () => {
    const { ctrl, screens, requests } = await atCode()
    expect(requests('requestOtp')).toEqual([{ login: '+12025550101' }])
    expect(screens().at(-1)).toBe('ConfirmationCodeScreen')
    expect(ctrl.countdown.timer.currentSeconds).toBe(60)
    expect(recordedAnalytics().at(-1)).toEqual({ userId: '+12025550101' })
  })

  test('lacks a network only until there is one', async () => {
    const { app, ctrl } = await atCode({ requestOtp: failure() })
    expect(ctrl.isError).toBe(true)
    app.missedReads.repeat()
    expect(ctrl.isError).toBe(false)
  })

  test('is taken from whoever is quicker than the settings', async () => {
    const settings = Promise.withResolvers<object>()
    const { ctrl, requests } = await atNumber({ getSystemSettings: () => settings.promise })
    // Not awaited yet: the login waits in `passCaptcha` until `loadingSettings` is false, and that
    // takes the answer resolved further down.
    const pressed = ctrl.onLogIn()
    await settled()
    expect([ctrl.sending, requests('requestOtp').length]).toEqual([true, 0])
    settings.resolve({})
    await pressed
    expect(requests('requestOtp')).toHaveLength(1)
    // A single request shows that the login waited for the load already under way and did not
    // start another.
    expect(requests('getSystemSettings')).toHaveLength(1)
  })

  test.each([
    { answer: refusal({ phone: 'has wrong format' }), text: 'Invalid phone format' },
    { answer: refusal({ base: "Max count of password's requests reached" }), text: /limit has been reached/ },
    { answer: failure(423), text: 'Your account is blocked', screen: 'BannedProfileScreen' },
    { answer: failure(), text: /No Internet connection/ },
    { answer: failure(500), text: 'An error has occurred' },
  ])('is refused with "$text"', async ({ answer, text, screen = 'LoginWithPhoneScreen' }) => {
    const { ctrl, screens } = await atCode({ requestOtp: answer })
    expect(ctrl.phoneField.error).toMatch(text)
    // `countdown.start()` comes after a successful login only, so a refused number leaves the
    // timer inactive.
    expect([screens().at(-1), ctrl.countdown.timer.isTimerActive, ctrl.sending]).toEqual([
      screen,
      false,
      false,
    ])
    ctrl.phoneField.setValue('+1 202 555 0102')
    expect(ctrl.phoneField.error).toBeUndefined()
  })

  // In the last two rows the user opens a screen of the same name again. That counts as leaving
  // too, so comparing screen names would not be enough to drop the late answer.
  test.each([
    ['Welcome', 'requestOtp', (app: Application) => app.navigateToWelcome()],
    ['LoginWithPhoneScreen', 'requestOtp', (app: Application) => app.navigateToLoginWithPhone()],
    ['LoginWithPhoneScreen', 'getSystemSettings', (app: Application) => app.navigateToLoginWithPhone()],
  ] as const)('leaves alone whoever has gone to %s before the answer to %s', async (place, request, goOn) => {
    const answer = () => new Promise(resolve => setTimeout(() => resolve({ uuid: 'u1' }), 500))
    const { app, ctrl, model, screens } = await atNumber({ [request]: answer })
    void ctrl.onLogIn()
    goOn(app)
    // Twice the delay of the answer, so it has certainly come in before the session is looked at.
    await vi.advanceTimersByTimeAsync(1000)
    expect([screens().at(-1), model.session.uuid]).toEqual([place, ''])
  })
})

describe('a captcha', () => {
  // A challenge that is turned away gives no token. `passCaptcha` then returns false, so nothing
  // is sent, and no error is shown either.
  test.each([
    { way: 'passed', token: 'passed', sent: [{ login: '+12025550101', recaptcha_token: 'passed' }] },
    { way: 'turned away from', token: undefined, sent: [] },
  ])('that is $way', async ({ token, sent }) => {
    vi.spyOn(captcha, 'getToken').mockResolvedValue(token)
    const { ctrl, requests } = await atCode({ getSystemSettings: { otp_captcha_required: true } })
    expect(requests('requestOtp')).toEqual(sent)
    expect([ctrl.sending, ctrl.isError]).toEqual([false, false])
  })

  test('that fails says so', async () => {
    // A plain `Error` is no `ApiError`, so `onLogIn` itself has to put the general message under
    // the number.
    vi.spyOn(captcha, 'getToken').mockRejectedValue(new Error('timeout'))
    const { ctrl } = await atCode({ getSystemSettings: { otp_captcha_required: true } })
    expect(ctrl.phoneField.error).toBe('An error has occurred')
  })

  test('is known of even when the settings did not load at first', async () => {
    // The first failure leaves `otpRecaptchaRequired` undefined, which makes `passCaptcha` ask for
    // the settings once more before any code is requested.
    const getSystemSettings = vi
      .fn()
      .mockResolvedValueOnce(failure())
      .mockResolvedValueOnce({ otp_captcha_required: true })
    const { requests } = await atCode({ getSystemSettings })
    expect(requests('requestOtp')).toMatchObject([{ recaptcha_token: 'passed' }])
  })
})

describe('the code', () => {
  test('is sent once, with its last digit, also when it is pasted with something around it', async () => {
    const { ctrl, requests, screens } = await atCode()
    // The sentence is reduced to 12345, which is complete and goes out at once. The last entry,
    // 123456, is cut to the same five digits, and an unchanged code returns early, so there is one
    // request.
    for (const typed of ['1', '1234', `Your code: ${RIGHT}!`, `${RIGHT}6`])
      ctrl.confirmCodeField.setValue(typed)
    await settled()
    expect(requests('checkOtp')).toEqual([{ uuid: 'u1', password: RIGHT }])
    expect(screens().at(-1)).toBe('Spaces')
  })

  test('that is wrong turns red, is explained and makes room for the right one', async () => {
    const { ctrl, model, screens } = await atCode()
    ctrl.setConfirmCode('54321')
    await settled()
    expect([ctrl.isError, ctrl.confirmCode, model.snacksCtrl.message]).toEqual([true, '54321', 'Wrong code'])
    await vi.advanceTimersByTimeAsync(1500)
    expect([ctrl.isError, ctrl.confirmCode]).toEqual([false, ''])
    ctrl.setConfirmCode(RIGHT)
    await settled()
    expect([screens().at(-1), model.snacksCtrl.visible]).toEqual(['Spaces', false])
  })

  test('that was wrong is forgotten when another one is asked for', async () => {
    const { ctrl, model } = await atCode()
    ctrl.setConfirmCode('54321')
    await settled()
    // Only 10 ms have passed since the refusal, so the delayed reset has not run and it is the new
    // login that takes the message away.
    await ctrl.onLogIn()
    expect(model.snacksCtrl.visible).toBe(false)
  })

  // With 54321 refused, 543211 has one digit more at the end and 541321 has one more at the third
  // place. Cutting the old digits out leaves 1 in both cases. A text shorter than the refused one
  // is taken whole.
  test.each([
    ['behind it', '543211', '1'],
    ['into it', '541321', '1'],
    ['in its place', '1', '1'],
  ])(
    'begins anew with what is typed %s while a refused one still stands there: %s',
    async (_, text, begun) => {
      const { ctrl } = await atCode()
      ctrl.setConfirmCode('54321')
      await settled()
      ctrl.setConfirmCode(text)
      expect([ctrl.isError, ctrl.confirmCode]).toEqual([false, begun])
      // The reset planned by the refusal still fires here. It empties the input only while a
      // complete refused code stands in it, so the new digit survives.
      await vi.advanceTimersByTimeAsync(1500)
      expect(ctrl.confirmCode).toBe(begun)
    },
  )

  test('that was begun before the last one was refused stays', async () => {
    const checkOtp = () => new Promise(resolve => setTimeout(() => resolve(wrongCode), 500))
    const { ctrl } = await atCode({ checkOtp })
    // The first entry sends the check, and the others change the input while the answer is under
    // way. When the refusal arrives, 12 is not a complete code, so the reset later removes the
    // error but not the digits.
    for (const typed of ['54321', '5432', '12']) ctrl.setConfirmCode(typed)
    await vi.advanceTimersByTimeAsync(500)
    expect([ctrl.isError, ctrl.confirmCode]).toEqual([true, '12'])
    await vi.advanceTimersByTimeAsync(1500)
    expect([ctrl.isError, ctrl.confirmCode]).toEqual([false, '12'])
  })

  test('for a number that was mended begins anew', async () => {
    const { app, ctrl, screens } = await atCode()
    ctrl.setConfirmCode(RIGHT.slice(0, 2))
    app.navigateBack()
    await ctrl.onLogIn()
    expect([screens().at(-1), ctrl.confirmCode]).toEqual(['ConfirmationCodeScreen', ''])
  })

  test('that is being typed stays when another one has been sent', async () => {
    const resendOtp = () => new Promise(resolve => setTimeout(() => resolve({ uuid: 'u1' }), 500))
    const { ctrl } = await atCode({ resendOtp })
    ctrl.setConfirmCode('9')
    // In the first round the input still holds the 9 it had when the resend was pressed, so it is
    // emptied. The second round starts from that empty input, and the 12 typed meanwhile is kept.
    for (const [typed, left] of [
      ['9', ''],
      ['12', '12'],
    ] as const) {
      const sent = ctrl.onResendCode()
      ctrl.setConfirmCode(typed)
      await vi.advanceTimersByTimeAsync(500)
      await sent
      expect(ctrl.confirmCode).toBe(left)
    }
  })

  // After a lost answer nobody knows whether the code was used up, so a refusal that follows
  // clears the countdown. Two plain refusals leave it running at 60.
  test.each([
    { first: failure(), left: 0 },
    { first: wrongCode, left: 60 },
  ])(
    'that is refused after $first.httpStatus lets the user wait $left seconds for another',
    async ({ first, left }) => {
      const checkOtp = vi.fn().mockResolvedValueOnce(first).mockResolvedValue(wrongCode)
      const { ctrl } = await atCode({ checkOtp })
      for (const _ of [first, wrongCode]) {
        // Without this the same digits would count as unchanged, and the second check would never
        // be sent.
        ctrl.resetConfirmCode()
        ctrl.setConfirmCode(RIGHT)
        await settled()
      }
      expect(ctrl.countdown.timer.currentSeconds).toBe(left)
    },
  )

  test('of a blocked account opens its screen and needs no message', async () => {
    const { ctrl, model, screens } = await atCode({ checkOtp: failure(423) })
    ctrl.setConfirmCode(RIGHT)
    await settled()
    expect([screens().at(-1), model.snacksCtrl.visible]).toEqual(['BannedProfileScreen', false])
  })

  test('that was taken is not checked again when only the account has failed to load', async () => {
    const getProfile = vi
      .fn()
      .mockResolvedValueOnce(failure())
      .mockResolvedValue({ id: '7', verified: true, profile_space_id: '70' })
    const { ctrl, model, screens, requests } = await atCode({ getProfile })
    ctrl.setConfirmCode(RIGHT)
    await settled()
    expect(model.snacksCtrl.message).toMatch(/No Internet/)
    // Waits until the refused code has left the input, since typing the same digits over it would
    // do nothing. The code typed next skips `checkCode`, because `accepted` is still true, and
    // only loads the account.
    await vi.advanceTimersByTimeAsync(1500)
    ctrl.setConfirmCode(RIGHT)
    await settled()
    expect([requests('checkOtp').length, screens().at(-1)]).toEqual([1, 'Spaces'])
  })

  test.each([
    { next: 'waits', isHere: true },
    { next: 'goes back to the number', isHere: false },
  ])(
    'that was taken leads to the account when the network is back, if its user $next',
    async ({ isHere }) => {
      const { app, answers, ctrl, screens } = await atCode({ getProfile: failure() })
      ctrl.setConfirmCode(RIGHT)
      await settled()
      if (!isHere) app.navigateBack()
      // Read after the step back, so the second case proves that the repeated load does not pull
      // the user off the number.
      const before = screens().at(-1)
      answers.getProfile = { id: '7', verified: true, profile_space_id: '70' }
      app.missedReads.repeat()
      await settled()
      expect(screens().at(-1)).toBe(isHere ? 'Spaces' : before)
    },
  )
})

describe('the countdown', () => {
  test.each([
    { asleep: 20, left: 40 },
    { asleep: 70, left: 0 },
  ])('knows after $asleep seconds of sleep that $left are left', async ({ asleep, left }) => {
    const { ctrl, model } = await atCode()
    model.appCtrl?.setAppStateStatus('background')
    // Moves the clock without firing timers, as on a sleeping phone. On return the end time
    // decides: 60 less 20 leaves 40, while 70 seconds overshoot the end and clear the timer.
    vi.setSystemTime(Date.now() + asleep * 1000)
    model.appCtrl?.setAppStateStatus('active')
    expect(ctrl.countdown.timer.currentSeconds).toBe(left)
  })

  // A 404 means that the code is gone, so a fresh login requests a new one and the countdown
  // restarts. An answer with another uuid than the session's is treated as an error.
  test.each([
    { outcome: 'begins anew once the code is sent again', answer: { uuid: 'u1' }, left: 60, message: '' },
    {
      outcome: 'begins anew with a new code for one that is used up',
      answer: failure(404),
      left: 60,
      message: '',
    },
    {
      outcome: 'stays for a strange answer',
      answer: { uuid: 'u2' },
      left: 0,
      message: 'An error has occurred',
    },
    { outcome: 'stays without a network', answer: failure(), left: 0, message: /No Internet/ },
  ])('$outcome', async ({ answer, left, message }) => {
    const { ctrl, model } = await atCode({ resendOtp: answer })
    // The countdown has to run out first. Only then does 60 prove a restart, and 0 that there was
    // none.
    await vi.advanceTimersByTimeAsync(60_000)
    await ctrl.onResendCode()
    expect(ctrl.countdown.timer.currentSeconds).toBe(left)
    expect(model.snacksCtrl.message).toMatch(message)
    await vi.advanceTimersByTimeAsync(1500)
    expect([ctrl.isError, ctrl.sending]).toEqual([false, false])
  })
})
