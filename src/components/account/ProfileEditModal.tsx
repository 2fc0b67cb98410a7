/*
 * Lays the fields of a profile out as the steps of one sheet. The form owns the step on show and
 * the values, and an input that submits calls the form's own submit. The phone and social steps
 * work through bindings kept on the form, whose progress decides whether the sheet is busy.
 */
import { observer } from 'mobx-react-lite'
import { StepSheet } from '../../elements/forms/StepSheet'
import { TextStep } from '../../elements/forms/TextStep'
import { type ProfileEditForm, ProfileEditSteps } from '../../models/account/ProfileEditForm'
import { strings } from '../../translations'
import { EmailBlock, WebSiteBlock } from '../spaceForms/contactFields'
import { PhoneBindingBlock } from './PhoneBindingBlock'
import { ProfileSocialProviderBlock } from './ProfileSocialProviderBlock'
import { personalFields } from './personalFields'

const { Phone, Social } = ProfileEditSteps

/** The user's own profile, one step at a time. */
export const ProfileEditModal = observer(({ form }: { form: ProfileEditForm }) => {
  // The description step goes without this, since its renderer reads only `onPress` and
  // `placeholder`.
  const behaviour = { onSubmit: form.submit }
  const { phone, provider } = form
  // Keyed by step number and looked up with the current step, so work in one step does not make
  // another busy. A step without an entry gives undefined. While a code is sent again with the
  // confirmation on show, the phone entry is false.
  const isBusy: Partial<Record<number, boolean>> = {
    // The code has a button that shows it.
    [Phone]: phone.sending && !phone.phoneConfirmationVisible,
    [Social]: provider.providerProcessing,
  }
  return (
    <StepSheet form={form} busy={isBusy[form.currentStep]}>
      <TextStep>{personalFields.FirstName(form, behaviour)}</TextStep>
      <TextStep>{personalFields.LastName(form, behaviour)}</TextStep>
      <TextStep hint={strings('nickname.info')}>{personalFields.Nickname(form, behaviour)}</TextStep>
      <TextStep>{personalFields.Profession(form, behaviour)}</TextStep>
      <TextStep hint={strings('tell.yourself')}>
        {personalFields.Description(form, {
          placeholder: strings('news_create.rows.description.error.valid'),
        })}
      </TextStep>
      <TextStep>
        <PhoneBindingBlock binding={phone} />
      </TextStep>
      <TextStep hint={strings('account.email')}>
        <ProfileSocialProviderBlock binding={provider} onBound={() => form.closeStep(Social)} />
      </TextStep>
      <TextStep>
        <EmailBlock field={form.emailField} {...behaviour} />
      </TextStep>
      <TextStep>
        <WebSiteBlock field={form.websiteField} {...behaviour} />
      </TextStep>
    </StepSheet>
  )
})
