/*
 * Checks how typed text becomes a time, when a day counts as valid or as empty, and when the form
 * complains or asks.
 */
import { expect, test } from 'vitest'
import { maskTime, WorkScheduleForm } from './WorkScheduleForm'

// A lone 9 can only be an hour, while 2 may still become 21. In 930 the first two digits make 93,
// which is capped to 23, and the 0 begins the minutes.
test.each([
  ['9', '09'],
  ['2', '2'],
  ['25', '23'],
  ['12:3', '12:3'],
  ['12:7', '12:07'],
  ['12:305', '12:30'],
  ['2100', '21:00'],
  ['930', '23:0'],
  ['0', '0'],
])('%s is read as %s', (typed, time) => {
  expect(maskTime(typed)).toBe(time)
})

test('a time is completed when its input is left', () => {
  const { mon } = new WorkScheduleForm().days
  mon.fromField.setValue('9')
  mon.toField.setValue('18:3')
  mon.complete()
  expect([mon.from, mon.to, mon.defined]).toEqual(['09:00', '18:30', true])
})

// Valid and empty are separate questions: `09` with a closing time raises no error, yet is no full
// time, so the day still counts as empty.
test.each([
  ['nothing', '', '', true, true],
  ['both times', '09:00', '21:00', true, false],
  ['no closing time', '09:00', '', false, true],
  ['no opening time', '', '18:00', true, true],
  ['hours alone', '09', '18:00', true, true],
  ['an impossible minute', '12:75', '18:00', true, true],
])('a day with %s', (_case, from, to, isValid, isEmpty) => {
  const form = new WorkScheduleForm()
  form.days.mon.fromField.setValue(from)
  form.days.mon.toField.setValue(to)
  expect([form.isValid, form.isEmpty]).toEqual([isValid, isEmpty])
})

test('whoever gives the closing time next is told nothing, unless they go on without it', () => {
  const form = new WorkScheduleForm()
  const { fromField, toField } = form.days.mon
  fromField.setValue('09:00')
  fromField.markAsDirty()
  toField.setFocused(true)
  expect(form.error).toBeUndefined()
  form.markAsDirty()
  expect(form.error).toBe('Please add a closing time to each opening time')
})

// The lone `21` is completed to 21:00 on loading, which makes the day count as given.
test.each([
  ['has none is asked', '', '', true],
  ['has some is not', '09:00', '21:00', false],
  ['was interrupted while typing them is not', '09:00', '21', false],
])('whether to give opening hours: whoever %s', (_case, from, to, isAsking) => {
  const form = new WorkScheduleForm()
  form.setFromApi({ mon: { from, to } })
  expect(form.isAsking).toBe(isAsking)
})
