import { observer } from 'mobx-react-lite'
import { appProvider } from '../../core/appProvider'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { StepFormScreen } from '../../elements/forms/StepFormScreen'
import type { VerificationProfileForm } from '../../models/signUp/VerificationProfileForm'
import { strings } from '../../translations'
import { PlaceholderScreen } from '../start/PlaceholderScreen'
import { VerificationFormModal } from './VerificationFormModal'
import { VerificationPersonalStep } from './VerificationPersonalStep'

interface VerificationScreenProps {
  route?: { params?: { form?: VerificationProfileForm } }
}

/** The last screen before the tabs: the new profile. */
export const VerificationScreen = observer(({ route }: VerificationScreenProps) => {
  const form = route?.params?.form
  const { model, navigateBack } = appProvider.application
  if (!form) return <PlaceholderScreen />
  return (
    <StepFormScreen
      form={form}
      title={strings('verification.title')}
      onLeave={() => navigateBack()}
      sheet={<VerificationFormModal form={form} />}
      foot={
        <FloatButton
          withShadow
          text={strings('common.continue')}
          loading={model.verificationCtrl.loading}
          onPress={() => form.onCreate()}
        />
      }
    >
      <VerificationPersonalStep form={form} />
    </StepFormScreen>
  )
})
