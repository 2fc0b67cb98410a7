/*
 * A bare icon in a square that can be pressed, from which the zoom and location buttons of the map
 * are built.
 */
import { type Insets, StyleSheet } from 'react-native'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

interface MapButtonProps {
  icon: GlyphName
  /**
   * Goes to the aria-label alone and is not drawn, so it has to say what the icon shows.
   */
  name: string
  onPress: () => unknown
  /**
   * Widens the area that takes a press beyond the drawn square, without moving anything.
   */
  hitSlop?: Insets
}

/** An action on the map, named for screen readers. */
export const MapButton = ({ icon, name, onPress, hitSlop }: MapButtonProps) => (
  <Touchable aria-label={name} onPress={onPress} hitSlop={hitSlop} style={styles.button}>
    <Icon name={icon} size={Theme.fontSize18} color={Theme.bgColorDarkGray} />
  </Touchable>
)

const styles = StyleSheet.create({
  button: {
    width: aligned(40),
    height: aligned(40),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
