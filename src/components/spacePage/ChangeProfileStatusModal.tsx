/*
 * Lets an owner edit the status of a space in a sheet that covers the screen. The handle made by
 * `createStatusSheet` is registered on the space's own reference, and the space also closes the
 * sheet. Each opening first takes a form from the edit drafts and only then presents the sheet,
 * which draws that form and saves through it.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appProvider } from '../../core/appProvider'
import { Button } from '../../elements/buttons/Button'
import { FormInputBlock } from '../../elements/forms/FormInputBlock'
import { FormInputLabel } from '../../elements/forms/FormInputLabel'
import { TextStep } from '../../elements/forms/TextStep'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { MAX_STATUS_LENGTH, StatusForm, statusDraft } from '../../models/spacePage/StatusForm'
import type { Space } from '../../models/spaces/Space'
import { keepsFocus } from '../../platform/keyboard'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { createSheet } from '../modals/createSheet'
import { useReadySheet } from '../modals/useReadySheet'

/** The sheet in which the owner of a space writes its status. The space's `openBottomSheet` opens it. */
export const ChangeProfileStatusModal = ({ space }: { space: Space }) => {
  // The hook gets the factory and the space separately, not a finished sheet.
  useReadySheet(space.changeStatusBottomSheetRef, createStatusSheet, space)
  return null
}

/**
 * Wraps the plain sheet so that a form is there before anything is drawn. Callers must open it
 * through the returned `present`, as the inner one does not prepare a form.
 */
export const createStatusSheet = (space: Space) => {
  const { editDrafts } = appProvider.application.model
  // The callback reads `form` when it runs, not when it is created, so it finds the variable
  // declared below and sees the form of the latest opening.
  const sheet = createSheet(() => <StatusSheet form={form} />)
  let form: StatusForm
  const present = () => {
    // Taken at each opening, under the key that `statusDraft` gives for this space. The order
    // matters: presenting first could render `StatusSheet` with no form, and its destructuring
    // would throw.
    form = editDrafts.take(statusDraft(space), StatusForm, space)
    sheet.present()
  }
  // The spread keeps the other members of the sheet, and `present` after it replaces the original.
  return { ...sheet, present }
}

/**
 * Holds no state of its own: text, changes and progress come from the form. Save stays disabled
 * while nothing has changed and shows its spinner while sending. The label and the input share one
 * field and one maximum length, so both go by the same limit.
 */
const StatusSheet = observer(({ form }: { form: StatusForm }) => {
  const { field, hasChanges, save, sending, space } = form
  const { modal } = appProvider.application
  // Pads the footer: an inset of 34 is used as it is, one of 0 gives way to `Theme.space10`.
  const { bottom } = useSafeAreaInsets()
  return (
    <BottomSheetModal
      modalController={modal}
      coversScreen
      label={field.title}
      HeaderComponent={
        <ScreenHeader centered title={field.title} left={{ icon: 'back', onPress: space.closeBottomSheet }} />
      }
      list={
        <View style={styles.body}>
          <TextStep hint={strings('status.description')}>
            <View>
              <FormInputLabel
                labelText={strings('status.your.add')}
                field={field}
                maxLength={MAX_STATUS_LENGTH}
              />
              <FormInputBlock
                autofocus
                type="textarea"
                label={strings('status.your.add')}
                field={field}
                maxLength={MAX_STATUS_LENGTH}
              />
            </View>
          </TextStep>
          <View {...keepsFocus} style={[styles.footer, { paddingBottom: bottom || Theme.space10 }]}>
            <Button
              withShadow
              text={strings('common.save')}
              loading={sending}
              disabled={!hasChanges}
              onPress={save}
              style={styles.save}
            />
          </View>
        </View>
      }
    />
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  body: { flex: 1 },
  footer: {
    alignItems: 'flex-end',
    paddingTop: Theme.space10,
    paddingHorizontal: Theme.space12,
    backgroundColor: Theme.iosKeyboardBackgroundColor,
  },
  save: { width: aligned(120), height: aligned(36), borderRadius: aligned(10) },
})
