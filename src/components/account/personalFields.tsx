import type { ReactNode } from 'react'
import { CreateSpaceDescriptionBlock } from '../../elements/forms/CreateSpaceDescriptionBlock'
import { FormFieldBlock, type FormFieldBlockProps } from '../../elements/forms/FormFieldBlock'
import { FormNickname } from '../../elements/forms/FormNickname'
import type { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'

/** Labels may be those of a question, and a hint beside the input may take the place of the usual placeholder. */
type Behaviour = Pick<FormFieldBlockProps, 'onPress' | 'onSubmit'> & { label?: string; placeholder?: string }

/** Signing up and the settings ask for the same. */
interface PersonalForm {
  readonly aliasField: ProxyField
  readonly firstNameField: ProxyField
  readonly lastNameField: ProxyField
  readonly professionField: ProxyField
  readonly descriptionField: ProxyField
}
type Step = 'Nickname' | 'FirstName' | 'LastName' | 'Profession' | 'Description'

const MAX_PROFESSION_LENGTH = 80

/** The page shows them as buttons, the sheet lets them be edited. */
export const personalFields: Record<Step, (form: PersonalForm, behaviour: Behaviour) => ReactNode> = {
  Nickname: (form, { onPress, onSubmit }) => (
    <FormNickname field={form.aliasField} onPress={onPress} onSubmit={onSubmit} />
  ),
  FirstName: (form, behaviour) => (
    <FormFieldBlock
      required
      field={form.firstNameField}
      label={strings('profile.firstname')}
      placeholder={strings('profile.firstname.add')}
      {...behaviour}
    />
  ),
  LastName: (form, behaviour) => (
    <FormFieldBlock
      required
      field={form.lastNameField}
      label={strings('profile.lastname')}
      placeholder={strings('profile.lastname.add')}
      {...behaviour}
    />
  ),
  Profession: (form, behaviour) => (
    <FormFieldBlock
      field={form.professionField}
      label={strings('profile.profession')}
      placeholder={strings('profile.profession.add')}
      counter={{ limit: MAX_PROFESSION_LENGTH }}
      maxLength={MAX_PROFESSION_LENGTH}
      {...behaviour}
    />
  ),
  Description: (form, { onPress, placeholder = strings('profile.description.add') }) => (
    <CreateSpaceDescriptionBlock field={form.descriptionField} placeholder={placeholder} onPress={onPress} />
  ),
}
