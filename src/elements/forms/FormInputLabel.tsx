import { observer } from 'mobx-react-lite'
import { StyleSheet, Text, View } from 'react-native'
import type { ProxyField } from '../../models/kit/ProxyField'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

interface FormInputLabelProps {
  labelText: string
  /** Stands in brackets behind the label. */
  requiredText?: string | false
  field: ProxyField
  /** Shows how much of it the value takes. */
  maxLength?: number
  /** Counts instead of the value's length. */
  customLength?: number
}

/** The line above an input. */
export const FormInputLabel = observer((props: FormInputLabelProps) => {
  const { labelText, requiredText, field, maxLength, customLength = field.value.length } = props
  return (
    <View style={styles.row}>
      <Text maxFontSizeMultiplier={1.5} style={styles.label}>
        {labelText}
        {requiredText && <Text style={styles.required}> ({requiredText})</Text>}
      </Text>
      {maxLength ? (
        <Text numberOfLines={1} maxFontSizeMultiplier={1.5} style={styles.counter}>
          {`${customLength}/${maxLength}`}
        </Text>
      ) : null}
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', minHeight: aligned(25) },
  label: {
    flexShrink: 1,
    fontFamily: Theme.fontFamilyInter,
    fontSize: Theme.fontSize14,
    lineHeight: aligned(16),
    fontWeight: '500',
    color: Theme.mainDark,
  },
  required: { color: Theme.grayIconColor },
  counter: {
    marginStart: Theme.space8,
    fontFamily: Theme.fontFamilyInter,
    fontSize: Theme.fontSize14,
    lineHeight: aligned(16),
    color: Theme.grayIconColor,
  },
})
