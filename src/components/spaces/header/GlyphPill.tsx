/*
 * Draws a round button that has an icon and no text, so its accessible name comes from iconLabel.
 * The active flag comes from the caller and drives the colours, the dot and the state told to
 * assistive technology, which is aria-pressed on the web and aria-selected on other platforms.
 */
import type { Ref } from 'react'
import { type HostInstance, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Icon } from '../../../elements/Icon'
import { iconLabel } from '../../../elements/iconLabel'
import { Touchable } from '../../../elements/Touchable'
import type { GlyphName } from '../../../utils/glyphs'
import { Theme } from '../../../utils/theme'

interface GlyphPillProps {
  icon: GlyphName
  /** What the button opens leaves something out of the list now. */
  active: boolean
  onPress: () => unknown
  /**
   * Comes last in the style array, so it overrides the pill's own styles, the active background
   * included.
   */
  style?: StyleProp<ViewStyle>
  ref?: Ref<HostInstance>
}

/** A small button over a list, with a dot while it has an effect. */
export const GlyphPill = ({ icon, active, onPress, style, ref }: GlyphPillProps) => (
  <Touchable
    ref={ref}
    aria-label={iconLabel(icon)}
    {...(Platform.OS === 'web' ? { 'aria-pressed': active } : { 'aria-selected': active })}
    onPress={onPress}
    style={[styles.pill, active && styles.active, style]}
  >
    <Icon name={icon} size={16} color={active ? Theme.tintColor : Theme.bgColor} />
    {active && <View style={styles.dot} />}
  </Touchable>
)

const { aligned } = Theme

/**
 * Active swaps the colours: a tinted icon on light grey replaces a light icon on the tint. The dot
 * is placed by end, so it changes sides in right-to-left layouts.
 */
const styles = StyleSheet.create({
  pill: {
    width: aligned(32),
    height: aligned(32),
    borderRadius: aligned(16),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.tintColor,
  },
  active: { backgroundColor: Theme.bgColorLightGray },
  dot: {
    position: 'absolute',
    top: 0,
    end: 0,
    width: aligned(11),
    height: aligned(11),
    borderRadius: aligned(6),
    backgroundColor: Theme.tintColor,
  },
})
