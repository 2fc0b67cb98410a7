/*
 * Maps each step name of the personal form to a function that draws the field for it. The caller
 * hands in the form and what a press or a submit should do, so the same field can serve as a
 * button or as an input.
 */
import type { ReactNode } from 'react'
import { CreateSpaceDescriptionBlock } from '../../elements/forms/CreateSpaceDescriptionBlock'
import { FormFieldBlock, type FormFieldBlockProps } from '../../elements/forms/FormFieldBlock'
import { FormNickname } from '../../elements/forms/FormNickname'
import type {
  VerificationFormSteps,
  VerificationProfileForm,
} from '../../models/signUp/VerificationProfileForm'
import { strings } from '../../translations'

type Behaviour = Pick<FormFieldBlockProps, 'onPress' | 'onSubmit'>
/**
 * Just the names of the steps remain, without number keys. As the record below is keyed by this
 * type, a step added to the enumeration does not compile until it has a field here.
 */
type Step = Exclude<keyof typeof VerificationFormSteps, number>

/** The page shows them as buttons, the sheet lets them be edited. */
export const personalFields: Record<
  Step,
  (form: VerificationProfileForm, behaviour: Behaviour) => ReactNode
> = {
  Nickname: (form, behaviour) => <FormNickname field={form.aliasField} {...behaviour} />,
  // The behaviour is spread last, so a handler from the caller wins over one set above it.
  FirstName: (form, behaviour) => (
    <FormFieldBlock
      required
      field={form.firstNameField}
      label={strings('profile.firstname.add')}
      placeholder={strings('profile.firstname.add')}
      {...behaviour}
    />
  ),
  LastName: (form, behaviour) => (
    <FormFieldBlock
      required
      field={form.lastNameField}
      label={strings('profile.lastname.add')}
      placeholder={strings('profile.lastname.add')}
      {...behaviour}
    />
  ),
  Profession: (form, behaviour) => (
    <FormFieldBlock
      field={form.professionField}
      label={strings('profile.profession')}
      placeholder={strings('profile.profession.add')}
      {...behaviour}
    />
  ),
  // Passes on onPress alone; an onSubmit from the caller has no effect on this field.
  Description: (form, { onPress }) => (
    <CreateSpaceDescriptionBlock
      field={form.descriptionField}
      placeholder={strings('profile.description.add')}
      onPress={onPress}
    />
  ),
}
