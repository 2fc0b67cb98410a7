/*
 * Draws a box and its label as a single checkbox that can be pressed anywhere along the row. It
 * holds no state: a press only reports to the caller, and the box changes when a new checked value
 * comes in.
 */
import { StyleSheet } from 'react-native'
import { AppText } from '../../../elements/AppText'
import { CheckBox } from '../../../elements/CheckBox'
import { Touchable } from '../../../elements/Touchable'
import { animateNextLayout } from '../../../utils/animateNextLayout'
import { Theme } from '../../../utils/theme'

interface FiltersSelectorItemProps {
  text: string
  checked: boolean
  disabled?: boolean
  onPress(): void
}

export const FiltersSelectorItem = ({ text, checked, disabled, onPress }: FiltersSelectorItemProps) => (
  <Touchable
    role="checkbox"
    aria-checked={checked}
    disabled={disabled}
    onPress={() => {
      // Has to come before onPress, since the layout to animate is the one that onPress brings
      // about.
      animateNextLayout()
      onPress()
    }}
    style={styles.row}
  >
    <CheckBox checked={checked} disabled={disabled} />
    <AppText
      size={16}
      lineHeight={22}
      color={disabled ? Theme.grayIconColor : Theme.mainDark}
      style={styles.text}
    >
      {text}
    </AppText>
  </Touchable>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: Theme.aligned(44), gap: Theme.space12 },
  text: { flex: 1 },
})
