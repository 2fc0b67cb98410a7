/*
 * Turns a named kind of shadow into React Native style properties and merges them into a caller's
 * style. The presets are built once, when the module loads, from sizes and colours of the theme. A
 * call flattens the given style, lays the preset over it, and then lets the caller's own colour
 * and opacity replace the preset's.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { Theme } from './theme'
import type { ValueOf } from './ValueOf'

/**
 * It can be taken out of the theme because it does not use "this".
 */
const { aligned } = Theme

export const ShadowType = {
  AllRound: 'AllRound',
  BottomOnly: 'BottomOnly',
  TopOnly: 'TopOnly',
  ButtonShadow: 'ButtonShadow',
} as const
export type ShadowType = ValueOf<typeof ShadowType>

interface ShadowOptions {
  shadowType?: ShadowType
  color?: string
  shadowOpacity?: number
}

const soft: ViewStyle = {
  shadowColor: Theme.grayIconColor,
  shadowOffset: { width: 0, height: aligned(5) },
  shadowRadius: aligned(8),
  shadowOpacity: 0.5,
  elevation: aligned(15),
  borderColor: Theme.bgColor,
}

/** Its white edge hides the shadow on the other sides, and it lies over what follows. */
const oneSided: ViewStyle = {
  ...soft,
  borderWidth: aligned(1),
  backgroundColor: Theme.bgColor,
  zIndex: 99,
}

const presets: Record<ShadowType, ViewStyle> = {
  AllRound: {
    shadowColor: Theme.tintColor,
    shadowOffset: { width: 0, height: aligned(15) },
    shadowOpacity: 0.25,
    shadowRadius: aligned(25),
    elevation: aligned(5),
  },
  BottomOnly: { ...oneSided, paddingBottom: aligned(1) },
  TopOnly: { ...oneSided, shadowOffset: { width: 0, height: aligned(-5) }, paddingTop: aligned(1) },
  ButtonShadow: { ...soft, paddingBottom: aligned(1) },
}

/**
 * Later entries win over earlier ones, at any depth. Null, undefined and false spread to nothing,
 * so they vanish.
 */
const flatten = (style: StyleProp<ViewStyle>): ViewStyle =>
  Array.isArray(style) ? Object.assign({}, ...style.map(flatten)) : { ...(style as ViewStyle) }

/** Lays a shadow over a style; where both set a property, the shadow's holds. */
export const withShadow = (
  style: StyleProp<ViewStyle>,
  { shadowType = ShadowType.AllRound, color, shadowOpacity }: ShadowOptions = {},
): ViewStyle => {
  const preset = presets[shadowType]
  // Reached only when a caller gets past the type with an unknown name.
  if (!preset) return flatten(style)
  return {
    ...flatten(style),
    ...preset,
    shadowColor: color || preset.shadowColor,
    shadowOpacity: shadowOpacity || preset.shadowOpacity,
  }
}
