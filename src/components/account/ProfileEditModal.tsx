import { observer } from 'mobx-react-lite'
import { StepSheet } from '../../elements/forms/StepSheet'
import { TextStep } from '../../elements/forms/TextStep'
import { type ProfileEditForm, ProfileEditSteps } from '../../models/account/ProfileEditForm'
import { strings } from '../../translations'
import { EmailBlock, WebSiteBlock } from '../spaceForms/contactFields'
import { PhoneBindingBlock } from './PhoneBindingBlock'
import { ProfileSocialProviderBlock } from './ProfileSocialProviderBlock'
import { personalFields } from './personalFields'

const { Social } = ProfileEditSteps

/** The user's own profile, one step at a time. */
export const ProfileEditModal = observer(({ form }: { form: ProfileEditForm }) => {
  const behaviour = { onSubmit: form.submit }
  return (
    <StepSheet form={form} busy={form.currentStep === Social && form.provider.providerProcessing}>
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
        <PhoneBindingBlock binding={form.phone} />
      </TextStep>
      <TextStep hint={strings('account.email')}>
        <ProfileSocialProviderBlock binding={form.provider} onBound={() => form.closeStep(Social)} />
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
