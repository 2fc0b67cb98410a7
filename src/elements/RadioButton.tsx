/*
 * Draws a pressable choice in one of two looks: a circle that gains a dot when checked, or the
 * shared check box. It keeps no state of its own: the caller passes `checked` and changes it from
 * `onPress`, so a press alone alters nothing on screen.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Theme } from '../utils/theme'
import { CheckBox } from './CheckBox'
import { hitSlopAround, Touchable } from './Touchable'

const { aligned } = Theme

interface RadioButtonProps {
  /**
   * Also decides the role that a screen reader hears: a radio for 'regular', a checkbox for
   * 'withPlusIcon'.
   */
  type: 'regular' | 'withPlusIcon'
  checked?: boolean
  disabled?: boolean
  onPress?: () => unknown
  /** Of the circle of "withPlusIcon". */
  style?: StyleProp<ViewStyle>
  /** What a screen reader says. */
  label?: string
}

/**
 * The touch area is reckoned for a control of 26 by 50, which is the circle plus 12 of padding
 * above and below. If `aligned` left these numbers as they are, each side would gain (44 - 26) / 2
 * = 9, and top and bottom nothing, since 50 is already more than 44.
 */
export const RadioButton = ({ type, checked, disabled, onPress, style, label }: RadioButtonProps) => (
  <Touchable
    accessibilityRole={type === 'regular' ? 'radio' : 'checkbox'}
    aria-label={label}
    aria-checked={Boolean(checked)}
    disabled={disabled}
    hitSlop={hitSlopAround(aligned(26), aligned(50))}
    onPress={onPress}
    style={styles.row}
  >
    {type === 'regular' && <View style={styles.circle}>{checked && <View style={styles.dot} />}</View>}
    {type === 'withPlusIcon' && <CheckBox size={aligned(26)} checked={checked} style={style} />}
  </Touchable>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: aligned(12) },
  circle: {
    width: aligned(26),
    height: aligned(26),
    borderRadius: aligned(13),
    borderWidth: 1,
    borderColor: Theme.bgColorLightGray,
    backgroundColor: Theme.bgColorLightGray,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: {
    width: aligned(14),
    height: aligned(14),
    borderRadius: aligned(7),
    backgroundColor: Theme.tintColor,
  },
})
