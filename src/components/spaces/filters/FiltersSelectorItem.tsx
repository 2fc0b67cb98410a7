import { StyleSheet, Text } from 'react-native'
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
      animateNextLayout()
      onPress()
    }}
    style={styles.row}
  >
    <CheckBox checked={checked} disabled={disabled} />
    <Text maxFontSizeMultiplier={1.5} style={[styles.text, disabled && styles.idle]}>
      {text}
    </Text>
  </Touchable>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: Theme.aligned(44), gap: Theme.space12 },
  text: {
    flex: 1,
    color: Theme.mainDark,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    lineHeight: Theme.fontSize22,
  },
  idle: { color: Theme.grayIconColor },
})
