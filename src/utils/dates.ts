// Each from its own file: together they would all load at the first date.
import type { Locale } from 'date-fns'
import { differenceInHours } from 'date-fns/differenceInHours'
import { endOfDay } from 'date-fns/endOfDay'
import { format } from 'date-fns/format'
import { formatDistanceStrict } from 'date-fns/formatDistanceStrict'
import { isSameDay } from 'date-fns/isSameDay'
import { isValid } from 'date-fns/isValid'
import { ar } from 'date-fns/locale/ar'
import { enUS } from 'date-fns/locale/en-US'
import { fr } from 'date-fns/locale/fr'
import { ru } from 'date-fns/locale/ru'
import { tr } from 'date-fns/locale/tr'
import { zhCN } from 'date-fns/locale/zh-CN'
import { startOfDay } from 'date-fns/startOfDay'
import { type Language, locale, strings } from '../translations'
import { capitalizeFirstLetter } from './capitalizeFirstLetter'
import { today } from './currentTime'

/** A time in milliseconds, the text of a date, or a date. */
type AnyDate = Date | number | string

/** One is needed, and none of the others runs. */
const locales: Record<Language, () => Locale> = {
  ar: () => ar,
  en: () => enUS,
  fr: () => fr,
  ru: () => ru,
  tr: () => tr,
  zh: () => zhCN,
}

/** A date that the server left out or garbled shows as nothing. Stores hold it as 0. */
const areValid = (...dates: AnyDate[]): boolean => dates.every(date => date !== 0 && isValid(new Date(date)))

const write = (date: AnyDate, pattern: string): string =>
  areValid(date) ? format(date, pattern, { locale: locales[locale]() }) : ''

/** Arabic has a comma of its own, and Chinese goes from the year to the day. */
const days: Partial<Record<Language, string>> = { ar: 'd MMMM، yyyy', zh: 'yyyy年M月d日' }

export const dateToString = (date: AnyDate): string => write(date, days[locale] ?? 'd MMMM, yyyy')

/** A month and its year as a heading. */
export const monthToString = (date: AnyDate): string =>
  capitalizeFirstLetter(write(date, locale === 'zh' ? 'yyyy年M月' : 'LLLL yyyy'))

/** The shortest name of a day of the week that people still read. */
export const weekdayToString = (date: AnyDate): string => write(date, 'EEEEEE')

/** The time of day as the interface language writes it. */
export const localizedDateToTime = (date: AnyDate): string => write(date, 'p')

export const formatChannelDate = (date: unknown): string =>
  typeof date === 'string' || date instanceof Date ? dateToString(date) : ''

/** Some days are an hour shorter than others. */
const HALF_A_DAY = 12 * 3_600_000

/** A day as people speak of it: the last two by their names. */
export const dayToWords = (date: AnyDate): string => {
  if (isSameDay(date, today())) return strings('common.today')
  return isSameDay(date, today() - HALF_A_DAY) ? strings('common.yesterday') : dateToString(date)
}

/** How far two dates lie apart, in one unit: "3 hours". */
export const intervalToWords = (from: AnyDate, to: AnyDate): string =>
  areValid(from, to) ? formatDistanceStrict(from, to, { locale: locales[locale]() }) : ''

/** Whether a date falls on the first day, the last day or between them. */
export const isDateInRange = (date: AnyDate, firstDay: AnyDate, lastDay: AnyDate): boolean => {
  const time = new Date(date)
  return time >= startOfDay(firstDay) && time <= endOfDay(lastDay)
}

export const isDatesEqual = (one: AnyDate, other: AnyDate): boolean => isSameDay(one, other)

/** The hours left of a lifetime in seconds; an hour counts as gone once it has passed in full. */
export const getRemainingTime = (start: AnyDate, lifetime: number, now: AnyDate): number =>
  Math.max(0, lifetime / 3600 - differenceInHours(now, start))
