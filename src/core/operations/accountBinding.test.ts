/*
 * Checks how a Google account, an Apple account and a phone number are linked to a user. The web
 * versions of the sign-in modules let a test choose the account that a provider hands out,
 * `startApplication` takes the server's answers, and `sent` lists the requests that left. What the
 * user notices is read from the snack message, the form and its field.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ProxyField } from '../../models/kit/ProxyField'
import { setAppleAccount } from '../../platform/appleSignIn/index.web'
import { setGoogleAccount } from '../../platform/googleSignIn/index.web'
import { failure, startApplication } from '../applicationForTests'

const field = (value: string) => new ProxyField({ getter: () => value, setter() {} })
/**
 * Made anew for each use, because the mock collects calls and the field keeps its error. The
 * number stands here in two notations, so the test can tell that the unmasked one is sent.
 */
const form = () => ({
  setProviderProcessing: vi.fn(),
  setOtpRecaptchaRequired() {},
  setRecaptchaToken() {},
  recaptchaToken: 'passed',
  otpRecaptchaRequired: true,
  unmaskedNewPhoneNumber: '+12025550107',
  newPhoneField: field('+1 202 555 0107'),
  phoneConfirmUuid: 'u2',
  phoneConfirmCodeField: field('1234'),
})

// Puts both accounts back after a test that takes them away.
beforeEach(() => {
  setGoogleAccount({ idToken: 'grace', name: 'Grace', photo: '' })
  setAppleAccount({ identityToken: 'ada', givenName: 'Ada', familyName: '' })
})

/**
 * Compared by identity below: `answer !== taken` is true for the two linked rows and false for the
 * refused one.
 */
const taken = Object.assign(failure(422), { message: 'provider: has already been taken' })

test.each([
  { way: 'bindGoogle', answer: { id: '1', identity_providers: ['google'] }, message: 'Account linked' },
  { way: 'bindAppleIOS', answer: { id: '1', identity_providers: ['apple'] }, message: 'Account linked' },
  { way: 'bindAppleAndroid', answer: taken, message: 'This email is already in use.' },
] as const)('$way says "$message"', async ({ way, answer, message }) => {
  const { app, model } = startApplication({ bindIdentityProvider: answer })
  const target = form()
  const isBound = await app[way](target)
  expect(model.snacksCtrl.message).toBe(message)
  expect([isBound, model.profile.hasIdentityProvider]).toEqual([answer !== taken, answer !== taken])
  // One switch on and one off, also after a refusal, so the form does not stay busy.
  expect(target.setProviderProcessing.mock.calls).toEqual([[true], [false]])
})

test('an account without an identity token binds nothing', async () => {
  const { app, sent } = startApplication()
  // Two ways to have no token: Apple answers without one, and Google gives no account at all. Both
  // must end in false before a request is made.
  setAppleAccount({ identityToken: undefined, givenName: '', familyName: '' })
  setGoogleAccount(undefined)
  expect([await app.bindAppleIOS(form()), await app.bindGoogle(form())]).toEqual([false, false])
  expect(sent).toEqual([])
})

test('a new phone number is confirmed by the code of its own request', async () => {
  const used = Object.assign(failure(422), { message: 'phone: has already been taken' })
  const { app, answers, sent } = startApplication({ requestOtp: { uuid: 'u2' }, verifyPhone: undefined })
  const target = form()
  expect(await app.bindPhone(target)).toEqual({ uuid: 'u2' })
  // The uuid comes from the form, which holds u2 from the start, and not from the answer above.
  await app.verifyPhone(target)
  expect(sent).toEqual([
    ['requestOtp', { login: '+12025550107', recaptcha_token: 'passed' }],
    ['verifyPhone', { uuid: 'u2', password: '1234' }],
  ])
  answers.requestOtp = used
  // `toBe` asks for the very same error: it is passed on to the caller besides being written on
  // the field.
  await expect(app.bindPhone(target)).rejects.toBe(used)
  expect(target.newPhoneField.error).toBe('This number is already in use.')
})
