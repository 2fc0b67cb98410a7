/*
 * Stacks a label, with its optional required mark and length counter, over a FormInputBlock. Both
 * read the same field, and all props not meant for the label go on to the input.
 */
import { View } from 'react-native'
import type { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'
import { FormInputBlock, type FormInputBlockProps } from './FormInputBlock'
import { FormInputLabel } from './FormInputLabel'

export interface FormFieldBlockProps extends Omit<FormInputBlockProps, 'field' | 'type'> {
  field: ProxyField
  /**
   * Text when left out. An explicit undefined would overwrite that default, as the caller's props
   * are spread after it.
   */
  type?: FormInputBlockProps['type']
  label: string
  required?: boolean
  /** Shown beside the label, for inputs whose length is limited. */
  counter?: { length?: number; limit: number }
}

/** An input under its label. */
export const FormFieldBlock = ({ label, required, counter, ...input }: FormFieldBlockProps) => (
  <View>
    <FormInputLabel
      labelText={label}
      requiredText={required && strings('common.required')}
      field={input.field}
      maxLength={counter?.limit}
      customLength={counter?.length}
    />
    <FormInputBlock type="text" autoCapitalize="sentences" {...input} />
  </View>
)
