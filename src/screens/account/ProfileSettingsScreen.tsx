/*
 * Puts the profile form, its sheet of steps and its buttons together on one screen. The form comes
 * in the route and holds all the state; loading, sending and leaving are done by the form or the
 * application. The content follows the form from loader to fields, or to a retry block that loads
 * into the same form.
 */
import { observer } from 'mobx-react-lite'
import { ProfileEditFormView } from '../../components/account/ProfileEditFormView'
import { ProfileEditModal } from '../../components/account/ProfileEditModal'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { StepFormScreen } from '../../elements/forms/StepFormScreen'
import { ListLoader } from '../../elements/lists/ListLoader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import type { ProfileEditForm } from '../../models/account/ProfileEditForm'
import { wouldLose } from '../../models/kit/SentForm'
import { strings } from '../../translations'

interface ProfileSettingsScreenProps {
  route: { params: { form: ProfileEditForm } }
}

/**
 * Shared by the screen's own way out and the button that discards changes, so both ask the same
 * thing.
 */
const question = 'common.edit.reset'

/** The user's own profile, to be changed. */
export const ProfileSettingsScreen = observer(({ route }: ProfileSettingsScreenProps) => {
  const { form } = route.params
  const { leaveForm, loadProfileForm } = appProvider.application
  // Loading comes before failure, so a retry shows the loader even while `failed` is still set.
  const content = () => {
    if (form.loading) return <ListLoader />
    if (form.failed) return <RetryBlock onPress={() => unattended(loadProfileForm(form))} />
    return <ProfileEditFormView form={form} />
  }
  // The two buttons have separate conditions: `hasChanges` enables saving, while `wouldLose`
  // decides whether the button for leaving without saving exists at all.
  return (
    <StepFormScreen
      form={form}
      question={question}
      sheet={<ProfileEditModal form={form} />}
      foot={
        <FloatButton
          withShadow
          text={strings('common.save')}
          loading={form.sending}
          disabled={!form.hasChanges}
          onPress={() => form.onSave()}
        >
          {wouldLose(form) && (
            <ButtonOutlined
              warning
              withShadow
              text={strings('changes.cancel.close')}
              onPress={() => leaveForm(form, { question })}
            />
          )}
        </FloatButton>
      }
    >
      {content()}
    </StepFormScreen>
  )
})
