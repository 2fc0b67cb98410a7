import { locale, strings } from '../translations'

const twoDigits = (value: number): string => String(value).padStart(2, '0')

/** The length of a video or sound: minutes and seconds, such as 2:05. */
export const formatDuration = (seconds = 0): string =>
  `${Math.trunc(seconds / 60) % 60}:${twoDigits(Math.trunc(seconds) % 60)}`

/** A number within the texts of a language: "0.5" or "0,5". */
export const formatDecimal = (value: number | string): string =>
  ['fr', 'ru', 'tr'].includes(locale) ? String(value).replace('.', ',') : String(value)

/** Metres up to two kilometres, then kilometres. An unknown distance reads as none. */
export const formatDistance = (metres?: number | null): string => {
  const distance = metres ?? 0
  if (!(distance >= 0)) return ''
  return distance < 2000
    ? `${Math.round(distance)} ${strings('common.metre')}`
    : `${formatDecimal(convertMetersToKilometers(distance).toFixed(1))} ${strings('common.kilometer')}`
}

export const convertMetersToKilometers = (metres: number): number => metres / 1000

export const convertWidthToPercent = (whole: number, part: number): number =>
  (Math.round(part) / Math.round(whole)) * 100

const pointsFormat = new Intl.NumberFormat('ru')

/** Points look the same in every language: 1 234,5. */
export const formatPoints = (points: number): string => pointsFormat.format(points)

/** What was typed into a number field, as a number is written in code: "1 234,5" becomes "1234.5". */
export const cleanStringWithNumberVal = (value?: string | number | null): string => {
  const [whole, ...decimals] = String(value ?? '')
    .replace(/[-\s]/g, '')
    .split(/[.,]/)
  return decimals.length ? `${whole}.${decimals.join('')}` : (whole ?? '')
}
