/*
 * Checks when a ProxyField shows an error and whether its validator or an outside report decides
 * it. Each field stands over a small observable form whose names may have at most four characters.
 */
import { observable, runInAction } from 'mobx'
import { expect, test } from 'vitest'
import { ProxyField } from './ProxyField'

const fieldOver = (name: string) => {
  const form = observable({ name })
  return new ProxyField({
    getter: () => form.name,
    setter: value => runInAction(() => (form.name = value)),
    validator: value => (value.length > 4 ? 'too long' : undefined),
  })
}

test('a filled form shows its errors at once, an empty one does not', () => {
  expect([fieldOver('').isDirty, fieldOver('stored').isDirty]).toEqual([false, true])
})

test('an error from outside holds for the value that it was given for', () => {
  const field = fieldOver('ann')
  field.setError('taken')
  expect(field.error).toBe('taken')
  field.setValue('anna')
  // The report is still stored with 'ann' but does not match 'anna'. It counts again once the
  // value is back.
  expect(field.isValid).toBe(true)
  field.setValue('ann')
  expect([field.error, field.isValid]).toEqual(['taken', false])
  field.cleanError()
  expect(field.error).toBe(undefined)
})

test('the validator speaks first', () => {
  const field = fieldOver('annabel')
  field.setError('taken')
  expect(field.error).toBe('too long')
})

test('a late answer about an earlier value changes nothing', () => {
  const field = fieldOver('ann')
  field.setValue('bob')
  field.setError('bob is taken')
  // The answer is about 'ann' while the value is 'bob', so it is dropped and the earlier report
  // stays.
  field.setError('ann is taken', 'ann')
  expect(field.error).toBe('bob is taken')
})
