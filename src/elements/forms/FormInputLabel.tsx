/*
 * Draws a form label with an optional bracketed remark on the left and, when a limit is given, a
 * length counter on the right. As a MobX observer it renders again when observable data that it
 * read, such as the one behind the field's value, changes.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import type { ProxyField } from '../../models/kit/ProxyField'
import { Theme } from '../../utils/theme'
import { AppText, TextPart } from '../AppText'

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
  // The fallback length applies when customLength is undefined, so a passed 0 still counts. "Anna"
  // with a limit of 30 reads "4/30"; without maxLength, or with 0, there is no counter.
  const { labelText, requiredText, field, maxLength, customLength = field.value.length } = props
  return (
    <View style={styles.row}>
      <AppText weight="500" lineHeight={16} style={styles.label}>
        {labelText}
        {requiredText && <TextPart color={Theme.grayIconColor}> ({requiredText})</TextPart>}
      </AppText>
      {maxLength ? (
        <AppText numberOfLines={1} lineHeight={16} color={Theme.grayIconColor} style={styles.counter}>
          {`${customLength}/${maxLength}`}
        </AppText>
      ) : null}
    </View>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: aligned(25),
    paddingBottom: aligned(6),
  },
  label: { flexShrink: 1 },
  counter: { marginStart: Theme.space8 },
})
