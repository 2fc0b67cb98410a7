/*
 * A description input of several lines, built on FormFieldBlock with a fixed label and length
 * limit.
 */
import type { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'
import { FormFieldBlock } from './FormFieldBlock'

/**
 * Feeds both the counter and maxLength, so the limit shown is the limit kept.
 */
const MAX_DESCRIPTION_LENGTH = 600

interface CreateSpaceDescriptionBlockProps {
  field: ProxyField
  placeholder: string
  onPress?: () => void
  required?: boolean
}

export const CreateSpaceDescriptionBlock = (props: CreateSpaceDescriptionBlockProps) => (
  <FormFieldBlock
    label={strings('common.description')}
    counter={{ limit: MAX_DESCRIPTION_LENGTH }}
    maxLength={MAX_DESCRIPTION_LENGTH}
    textarea={{ multiline: true }}
    {...props}
  />
)
