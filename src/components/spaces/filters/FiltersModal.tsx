/*
 * Shows one bottom sheet for two sorts of form. A SpacesFiltersForm gets a body with categories
 * and can be reset, while another form gets just the block of switches. The switches act on the
 * form's filters, the form answers through canReset and canApply, and the floating buttons follow
 * these two flags.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { Button } from '../../../elements/buttons/Button'
import { ButtonOutlined } from '../../../elements/buttons/ButtonOutlined'
import { BottomSheetModal } from '../../../elements/modals/BottomSheetModal'
import { ButtonsOverList } from '../../../elements/modals/ButtonsOverList'
import { useModalEntry } from '../../../elements/modals/ModalEntryView'
import { SheetHeader } from '../../../elements/modals/SheetHeader'
import type { ModalController } from '../../../models/kit/ModalController'
import type { FiltersForm } from '../../../models/spaces/FiltersForm'
import { SpacesFiltersForm } from '../../../models/spaces/SpacesFiltersForm'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { FiltersModalContent } from './FiltersModalContent'
import { SpacesFiltersBody } from './SpacesFiltersBody'

interface FiltersModalProps {
  ctrl: ModalController
  form: FiltersForm
}

/** Chooses what a list of spaces or of posts shows. */
export const FiltersModal = observer(({ ctrl, form }: FiltersModalProps) => {
  const entry = useModalEntry()
  // This one check decides the body, the height of the sheet and whether a reset can be offered.
  const spaces = form instanceof SpacesFiltersForm ? form : undefined
  // When nothing can be reset or applied the value is falsy and no button floats. A lone button
  // fills the width, and two share it equally, as both have flex 1. The form's reset and apply are
  // passed on as bare functions, so they have to work without their object in front.
  const buttons = (spaces?.canReset || form.canApply) && (
    <ButtonsOverList>
      {spaces?.canReset && (
        <ButtonOutlined text={strings('common.reset')} onPress={spaces.reset} style={styles.button} />
      )}
      {form.canApply && (
        <Button
          withShadow
          text={strings('common.apply')}
          onPress={ctrl.closing(entry, form.apply)}
          style={styles.button}
        />
      )}
    </ButtonsOverList>
  )
  // The body for spaces fills the sheet and lays its categories out absolutely, so it gives no
  // content height to adjust to. The plain switches do.
  return (
    <BottomSheetModal
      modalController={ctrl}
      closeOnOverlayTap
      adjustToContentHeight={!spaces}
      HeaderComponent={<SheetHeader centered title={strings(form.texts.title)} onClose={() => ctrl.hide()} />}
      list={spaces && <SpacesFiltersBody form={spaces} />}
      renderer={() => (
        <View style={styles.body}>
          <FiltersModalContent form={form} />
        </View>
      )}
      FloatingComponent={buttons}
    />
  )
})

const styles = StyleSheet.create({
  /** The button has its room also while it is not there. */
  body: { paddingBottom: Theme.aligned(90) },
  button: { flex: 1 },
})
