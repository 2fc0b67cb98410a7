/*
 * Puts the fields of a personal profile into a sheet of steps: nickname, first name, last name,
 * profession and description. The sheet and the fields work on the same form object, so what is
 * typed here is what the page behind shows.
 */
import { personalFields } from '../../components/account/personalFields'
import { StepSheet } from '../../elements/forms/StepSheet'
import { TextStep } from '../../elements/forms/TextStep'
import type { VerificationProfileForm } from '../../models/signUp/VerificationProfileForm'
import { strings } from '../../translations'

/** The personal form, one field at a time. */
export const VerificationFormModal = ({ form }: { form: VerificationProfileForm }) => {
  // Shared by the five fields, so submitting from any of them calls form.submit. Where a label is
  // added, the spread keeps this handler.
  const behaviour = { onSubmit: form.submit }
  return (
    <StepSheet form={form}>
      <TextStep hint={strings('nickname.info')}>{personalFields.Nickname(form, behaviour)}</TextStep>
      <TextStep hint={strings('profile.info.add.language.recommend')}>
        {personalFields.FirstName(form, { ...behaviour, label: strings('profile.firstname.add') })}
      </TextStep>
      <TextStep>
        {personalFields.LastName(form, { ...behaviour, label: strings('profile.lastname.add') })}
      </TextStep>
      <TextStep>{personalFields.Profession(form, behaviour)}</TextStep>
      <TextStep>{personalFields.Description(form, behaviour)}</TextStep>
    </StepSheet>
  )
}
