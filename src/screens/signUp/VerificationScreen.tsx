/*
 * Draws one step screen for two kinds of form, a person's and a business's. The class of the form
 * that came with the route picks the page and the sheet together, and both work on that same form.
 * The button below is shared: it calls the form's own onCreate and shows loading while isWaiting
 * is true.
 */
import { observer } from 'mobx-react-lite'
import { SpaceCreateOrEditModal } from '../../components/spaceForms/SpaceCreateOrEditModal'
import { SpaceFormPage } from '../../components/spaceForms/SpaceFormPage'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { StepFormScreen } from '../../elements/forms/StepFormScreen'
import type { VerificationProfileForm } from '../../models/signUp/VerificationProfileForm'
import { VerificationSpaceForm } from '../../models/spaceForms/VerificationSpaceForm'
import { strings } from '../../translations'
import { VerificationFormModal } from './VerificationFormModal'
import { VerificationPersonalStep } from './VerificationPersonalStep'

interface VerificationScreenProps {
  route: { params: { form: VerificationProfileForm | VerificationSpaceForm } }
}

/** The last screen before the tabs: the new profile. */
export const VerificationScreen = observer(({ route }: VerificationScreenProps) => {
  const { form } = route.params
  // The test is made on the class at run time, so the route must carry the real form instance. A
  // plain copy of a business form would fall into the personal branch.
  const { sheet, page } =
    form instanceof VerificationSpaceForm
      ? {
          sheet: <SpaceCreateOrEditModal form={form} />,
          page: <SpaceFormPage form={form} />,
        }
      : {
          sheet: <VerificationFormModal form={form} />,
          page: <VerificationPersonalStep form={form} />,
        }
  return (
    <StepFormScreen
      form={form}
      sheet={sheet}
      foot={
        <FloatButton
          withShadow
          text={strings('common.continue')}
          loading={form.isWaiting}
          onPress={() => form.onCreate()}
        />
      }
    >
      {page}
    </StepFormScreen>
  )
})
