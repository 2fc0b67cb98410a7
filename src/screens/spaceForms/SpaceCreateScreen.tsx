/*
 * Shows the fields of a new community, the sheet that edits them and a save button, all working on
 * the one form from the route. The button is disabled until the form is valid, and both its
 * ordinary and its idle press lead to form.onCreate.
 */
import { observer } from 'mobx-react-lite'
import { SpaceCreateOrEditModal } from '../../components/spaceForms/SpaceCreateOrEditModal'
import { SpaceFormPage } from '../../components/spaceForms/SpaceFormPage'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { StepFormScreen } from '../../elements/forms/StepFormScreen'
import type { SpaceCreateOrEditForm } from '../../models/spaceForms/SpaceCreateOrEditForm'
import { strings } from '../../translations'

/**
 * The form has to be made before navigating here, as the screen creates none itself.
 */
interface SpaceCreateScreenProps {
  route: { params: { form: SpaceCreateOrEditForm } }
}

/** A new community. */
export const SpaceCreateScreen = observer(({ route }: SpaceCreateScreenProps) => {
  const { form } = route.params
  return (
    <StepFormScreen
      form={form}
      icon="close"
      question="form.reset"
      sheet={<SpaceCreateOrEditModal form={form} />}
      foot={
        <FloatButton
          withShadow
          text={strings('common.save')}
          loading={form.isWaiting}
          disabled={!form.isValid}
          onPress={() => form.onCreate()}
          onIdlePress={() => form.onCreate()}
        />
      }
    >
      <SpaceFormPage form={form} />
    </StepFormScreen>
  )
})
