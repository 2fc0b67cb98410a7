/*
 * Draws a round tick mark purely from its props; it has no press handler and keeps no state.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Theme } from '../utils/theme'
import { Icon } from './Icon'

interface CheckBoxProps {
  checked?: boolean
  /**
   * Takes away only the coloured ground: a ticked box still shows its tick.
   */
  disabled?: boolean
  /**
   * Also sets the rest: 20 gives a corner radius of 10 and a tick of 10.
   */
  size?: number
  style?: StyleProp<ViewStyle>
}

/** Shows whether something is ticked. What it stands in takes the presses. */
export const CheckBox = ({ checked, disabled, size = Theme.space24, style }: CheckBoxProps) => (
  <View
    style={[
      styles.circle,
      { width: size, height: size, borderRadius: size / 2 },
      checked && !disabled && styles.ticked,
      style,
    ]}
  >
    {checked && <Icon name="done" size={size / 2} color={Theme.bgColor} />}
  </View>
)

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: Theme.bgColorLightGray },
  ticked: { backgroundColor: Theme.tintColor },
})
