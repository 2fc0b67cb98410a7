/*
 * Takes the change of a phone number through its steps against canned server answers: typing the
 * number, asking for a code, typing the code, and the account's profile taking the number over.
 * Fake timers stand in for the time a refused code stays on the screen. Besides the plain path,
 * the cases cover lost answers, refused codes and refused numbers.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure, startApplication } from '../../core/applicationForTests'
import { PhoneBinding } from './PhoneBinding'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * The key in `details` decides the outcome: `phone` sends the user back to the number, while
 * `password` refuses just the code.
 */
const refusal = (details: Record<string, string>) => Object.assign(failure(422), { details })

/** The account has a number, and another one is typed. */
const start = (answers: Parameters<typeof startApplication>[0] = {}) => {
  const started = startApplication({
    getSystemSettings: {},
    requestOtp: { uuid: 'u', length: 4 },
    verifyPhone: ({ password }: { password: string }) =>
      password === '1234' ? undefined : refusal({ password: 'wrong or unexisting' }),
    ...answers,
  })
  // Being verified matters: only then does the account's own number need no confirmation.
  started.model.profile.setFromApi({ id: '1', phone: '+12025550101', phone_verified: true })
  const onConfirmed = vi.fn()
  return { ...started, onConfirmed, binding: new PhoneBinding(onConfirmed) }
}

test('a number counts as soon as the last digit of its code is typed', async () => {
  const { binding, model, onConfirmed } = start()
  expect([binding.newPhone, binding.shouldConfirmNewPhone]).toEqual(['+1 202 555 0101', false])
  binding.newPhoneField.setValue('+12025550107')
  // Not awaited yet, so the next call falls while the request is under way and must leave the
  // typed number alone.
  const asking = binding.onBindPhone()
  // Whoever closes the step and opens it again still confirms the number that the code went to.
  binding.setInitialPhone()
  await asking
  expect([binding.phoneConfirmationVisible, binding.countdown.timer.currentSeconds]).toEqual([true, 60])
  binding.setInitialPhone()
  // The answer's length of 4 replaces the default of 5, so the fourth digit already sends the
  // code.
  binding.setPhoneConfirmCode('9999')
  await vi.advanceTimersByTimeAsync(10)
  expect([binding.phoneConfirmCodeField.isValid, model.profile.phone]).toEqual([false, '+12025550101'])
  // Passes the 1000 ms after which a refused code is wiped.
  await vi.advanceTimersByTimeAsync(1000)
  expect([binding.phoneConfirmCodeField.isValid, binding.phoneConfirmCode]).toEqual([true, ''])
  binding.setPhoneConfirmCode('1234')
  await vi.advanceTimersByTimeAsync(10)
  expect([model.profile.phone, binding.phoneConfirmationVisible]).toEqual(['+12025550107', false])
  expect(onConfirmed).toHaveBeenCalledWith('+12025550107')
})

test('a number whose confirmation was never answered counts, though its code is used up', async () => {
  const verifyPhone = vi.fn().mockResolvedValue(refusal({ password: 'wrong or unexisting' }))
  // One-off answers go first: the first `verifyPhone` and the first `getProfile` fail, and later
  // calls get the standing answers.
  verifyPhone.mockResolvedValueOnce(failure())
  const getProfile = vi.fn().mockResolvedValue({ id: '1', phone: '+12025550107', phone_verified: true })
  getProfile.mockResolvedValueOnce(failure())
  const { binding, onConfirmed } = start({ verifyPhone, getProfile })
  binding.newPhoneField.setValue('+12025550107')
  await binding.onBindPhone()
  binding.setPhoneConfirmCode('1234')
  // Long enough for the refused code to be wiped. Typing 1234 again is then a change and is sent,
  // whereas an unchanged code would be ignored.
  await vi.advanceTimersByTimeAsync(2000)
  expect([binding.phoneConfirmationVisible, onConfirmed.mock.calls]).toEqual([true, []])
  binding.setPhoneConfirmCode('1234')
  await vi.advanceTimersByTimeAsync(10)
  // `verifyPhone` now refuses the code, but the profile holds the number as verified, and that
  // settles it.
  expect([binding.phoneConfirmationVisible, onConfirmed.mock.calls]).toEqual([false, [['+12025550107']]])
})

test('what is typed after a refused code begins the next one', async () => {
  const { binding, sent } = start()
  binding.newPhoneField.setValue('+12025550107')
  await binding.onBindPhone()
  binding.setPhoneConfirmCode('9999')
  await vi.advanceTimersByTimeAsync(10)
  // The refused 9999 is still on the screen, so only the added 1 is kept, and the pending wipe
  // must spare it.
  binding.setPhoneConfirmCode('99991')
  await vi.advanceTimersByTimeAsync(1000)
  expect([binding.phoneConfirmCodeField.isValid, binding.phoneConfirmCode]).toEqual([true, '1'])
  // A lone digit is short of the length of 4, so no second request goes out.
  expect(sent.filter(([name]) => name === 'verifyPhone')).toHaveLength(1)
})

test('a number that is refused says why and can be mended', async () => {
  const { binding, sent } = start({
    requestOtp: Object.assign(failure(422), { message: 'phone: has already been taken' }),
  })
  // Fails the field's validator, so `onBindPhone` returns before it asks for a code.
  binding.newPhoneField.setValue('+1202555')
  await binding.onBindPhone()
  expect(sent).toEqual([])
  binding.newPhoneField.setValue('+12025550107')
  await binding.onBindPhone()
  expect([binding.newPhoneField.error, binding.sending]).toEqual(['This number is already in use.', false])
  binding.newPhoneField.setValue('+12025550108')
  expect(binding.newPhoneField.isValid).toBe(true)
})

test('a number that turns out to be taken once its code is typed says so until it is mended', async () => {
  const { binding } = start({
    verifyPhone: Object.assign(refusal({ phone: 'has already been taken' }), {
      message: 'phone: has already been taken',
    }),
  })
  binding.newPhoneField.setValue('+12025550107')
  await binding.onBindPhone()
  binding.setPhoneConfirmCode('1234')
  // Well past the 1000 ms of a refused code: the error under the number has no such time limit.
  await vi.advanceTimersByTimeAsync(5000)
  expect([binding.phoneConfirmationVisible, binding.newPhoneField.error]).toEqual([
    false,
    'This number is already in use.',
  ])
})
