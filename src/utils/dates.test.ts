/*
 * Checks how dates, times and distances read in each language, and how days and hours are counted
 * at their edges.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { setI18nConfig } from '../translations'
import {
  dateToString,
  formatChannelDate,
  getRemainingTime,
  intervalToWords,
  isDateInRange,
  isDatesEqual,
  localizedDateToTime,
} from './dates'

/**
 * Months count from 0, so this is 7 May, 18:05 in the machine's own time zone.
 */
const evening = new Date(2024, 4, 7, 18, 5)

afterEach(() => {
  vi.useRealTimers()
  setI18nConfig(['en'])
})

test.each([
  ['en', '7 May, 2024', '6:05 PM', '3 hours'],
  ['ru', '7 мая, 2024', '18:05', '3 часа'],
  ['tr', '7 Mayıs, 2024', '18:05', '3 saat'],
  ['fr', '7 mai, 2024', '18:05', '3 heures'],
  ['ar', '7 مايو، 2024', '18:05', '3 ساعات'],
  ['zh', '2024年5月7日', '下午 6:05', '3 小时'],
])('in "%s" dates read %j, %j and %j', (language, day, time, distance) => {
  setI18nConfig([language])
  expect(dateToString(evening)).toBe(day)
  expect(localizedDateToTime(evening.getTime())).toBe(time)
  expect(intervalToWords(new Date(2024, 4, 7, 15), evening)).toBe(distance)
})

// A number is no valid date for `formatChannelDate`, even a plausible count of milliseconds; an
// ISO text is.
test('a missing or broken date shows as nothing', () => {
  const shown = [
    dateToString('soon'),
    dateToString(0),
    formatChannelDate(undefined),
    formatChannelDate(1715e9),
  ]
  expect(shown).toEqual(['', '', '', ''])
  expect(formatChannelDate(evening.toISOString())).toBe('7 May, 2024')
})

// Both bounds lie at noon, yet midnight on the 3rd and 23:00 on the 5th are inside: only the
// calendar day counts.
test('a range of days holds its first and its last day', () => {
  const inRange = (day: number, hours: number) =>
    isDateInRange(new Date(2024, 4, day, hours), new Date(2024, 4, 3, 12), new Date(2024, 4, 5, 12))
  expect([inRange(2, 23), inRange(3, 0), inRange(4, 9), inRange(5, 23), inRange(6, 0)]).toEqual([
    false,
    true,
    true,
    true,
    false,
  ])
  expect(isDatesEqual(evening, new Date(2024, 4, 7))).toBe(true)
})

// The length is in seconds, the start in milliseconds. After 1.5 hours 22.5 are left, shown as 23;
// after 25 the answer stops at 0.
test.each([
  [25, 0],
  [1.5, 23],
  [0, 24],
])('an ad of one day that started %s hours ago has %s hours left', (hoursAgo, left) => {
  expect(getRemainingTime(evening.getTime() - hoursAgo * 3_600_000, 86400, evening)).toBe(left)
})
