/*
 * Lets a community's stored data be edited, saved or deleted. The form arrives through the route
 * and may still be loading, so the page area shows a loader, a retry block or the fields, while
 * the sheet and the buttons are drawn in all three states. Saving goes through the form, deletion
 * through the application, and a running deletion blocks saving.
 */
import { observer } from 'mobx-react-lite'
import { SpaceCreateOrEditModal } from '../../components/spaceForms/SpaceCreateOrEditModal'
import { SpaceFormPage } from '../../components/spaceForms/SpaceFormPage'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { StepFormScreen } from '../../elements/forms/StepFormScreen'
import { ListLoader } from '../../elements/lists/ListLoader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import type { SpaceCreateOrEditForm } from '../../models/spaceForms/SpaceCreateOrEditForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface SpaceEditScreenProps {
  route: { params: { form: SpaceCreateOrEditForm; id: string; isFromPage?: boolean } }
}

/** A community of which the user is in charge. */
export const SpaceEditScreen = observer(({ route }: SpaceEditScreenProps) => {
  const { form, id, isFromPage } = route.params
  const { askToDeleteSpace, loadSpaceForm, model } = appProvider.application
  // The key has to be spelled as the deletion writes it: id 7 gives "space 7". While it is in the
  // set, save is disabled and the delete button shows loading.
  const isBeingDeleted = model.deletions.has(`space ${id}`)
  // Loading is tested before failure, so the loader wins if both flags are set. A retry loads into
  // the same form object, which the sheet and the buttons hold as well.
  const content = () => {
    if (form.loading) return <ListLoader />
    if (form.failed)
      return <RetryBlock isGone={form.isGone} onPress={() => unattended(loadSpaceForm(form, id))} />
    return <SpaceFormPage form={form} />
  }
  return (
    <StepFormScreen
      form={form}
      icon="close"
      question="common.edit.reset"
      sheet={<SpaceCreateOrEditModal form={form} />}
      foot={
        <FloatButton
          withShadow
          text={strings('common.save')}
          loading={form.isWaiting}
          disabled={!form.hasChanges || isBeingDeleted}
          onPress={() => form.onSave()}
        >
          {form.isOwner && (
            <ButtonOutlined
              withShadow
              warning
              icon="trash"
              iconSize={Theme.fontSize18}
              text={strings('space.delete')}
              loading={isBeingDeleted}
              onPress={() => askToDeleteSpace(id, isFromPage)}
            />
          )}
        </FloatButton>
      }
    >
      {content()}
    </StepFormScreen>
  )
})
