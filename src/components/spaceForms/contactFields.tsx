/*
 * Form rows for a phone number, an email address and a website, each a `FormFieldBlock` with its
 * label, placeholder and input settings filled in. The caller supplies the field and, if wanted,
 * the press and submit handlers. The props are spread last, so whatever the caller passes wins
 * over a preset of the same name.
 */
import { FormFieldBlock, type FormFieldBlockProps } from '../../elements/forms/FormFieldBlock'
import type { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'
import { PHONE_DEFAULT_VALUE } from '../../utils/phoneNumber'

/** A form's page shows a field as a button, its sheet lets it be edited. */
export type Behaviour = Pick<FormFieldBlockProps, 'onPress' | 'onSubmit'>

interface ContactFieldProps extends Behaviour {
  field: ProxyField
}

export const PhoneNumberBlock = (props: ContactFieldProps) => (
  <FormFieldBlock
    type="phone"
    label={strings('form.phone.label')}
    placeholder={strings('form.phone.add')}
    defaultValue={PHONE_DEFAULT_VALUE}
    autoComplete="off"
    {...props}
  />
)

export const EmailBlock = (props: ContactFieldProps) => (
  <FormFieldBlock
    type="email"
    label={strings('common.email')}
    placeholder={strings('profile.settings.rows.email.placeholder')}
    autoComplete="off"
    {...props}
  />
)

/**
 * The keyboard must not turn the first letter of an address into a capital.
 */
export const WebSiteBlock = (props: ContactFieldProps) => (
  <FormFieldBlock
    autoCapitalize="none"
    label={strings('common.website')}
    placeholder={strings('profile.settings.rows.website.placeholder')}
    {...props}
  />
)
