import { Theme, withOpacity } from './theme'

const appearances = {
  dualColors: ['rgba(0, 0, 0, 0.3)', 'rgba(0, 0, 0, 0.0001)'],
  dualColorsBottom: ['rgba(0, 0, 0, 0.0001)', 'rgba(0, 0, 0, 0.65)'],
  dualColorsBottomPurple: ['rgba(156, 118, 239, 0)', 'rgba(102, 53, 205, 0.7)'],
  dualColorsOrange: ['rgba(255, 166, 100, 1)', 'rgba(254, 87, 86, 1)'],
  dualColorsViolet: [Theme.tintColor, 'rgb(210,104,128)'],
  tripleColors: ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.5)', 'rgba(0, 0, 0, 0.8)'],
  /** White texts in the lower half of a picture stay readable, whatever the picture. */
  coverColors: [
    'rgba(30, 20, 62, 0)',
    'rgba(30, 20, 62, 0.12)',
    'rgba(30, 20, 62, 0.58)',
    'rgba(30, 20, 62, 0.72)',
  ],
  historyColors: ['rgba(0, 0, 0, 0.2)', 'rgba(0, 0, 0, 0.6)'],
  grayTopBorder: [Theme.bottomGradientStartColor, Theme.bottomGradientEndColor],
  dualColorsRightSidePurple: ['rgb(113, 52, 243)', 'rgb(79, 52, 243)'],
  grayTopTransparent: [Theme.grayIconColor, withOpacity(Theme.grayIconColor, 0)],
  disabledColors: [Theme.textSecondaryGray, Theme.textSecondaryGray],
}
export type GradientAppearance = keyof typeof appearances

/** Of the glyphs that are filled with a gradient. */
export const ANGLE_ORANGE_GRADIENT = -160

/** As a background picture; without an angle it runs from top to bottom. */
export const linearGradient = (
  appearance: GradientAppearance = 'dualColors',
  angle = 180,
  locations?: number[],
): string => {
  const colors = appearances[appearance] ?? appearances.dualColors
  const stops = colors.map((color, at) => {
    const place = locations?.[at]
    return place === undefined ? color : `${color} ${place * 100}%`
  })
  return `linear-gradient(${angle}deg, ${stops.join(', ')})`
}
