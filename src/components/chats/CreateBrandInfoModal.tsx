/*
 * Shows a sheet that lists what is needed to create a brand and offers one action, which goes on
 * to the request form. Where the user came from is part of the config and matters both ways: it is
 * handed on to the form, and on closing it decides whether the list of brands opens again.
 */
import { StyleSheet } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { Decoration } from '../../elements/Decoration'
import { CheckRow } from '../../elements/infoSheet/CheckRow'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetAction } from '../../elements/infoSheet/SheetAction'
import { SheetTitle } from '../../elements/infoSheet/SheetTitle'
import { useModalEntry } from '../../elements/modals/ModalEntryView'
import type { CreateBrandConfig } from '../../models/chats/CreateBrandConfig'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

interface CreateBrandInfoModalProps {
  ctrl: ModalController
  config: CreateBrandConfig
}

/** What a brand needs. Leads to the request for one, or back to the list of brands. */
export const CreateBrandInfoModal = ({ ctrl, config: { space, backTo } }: CreateBrandInfoModalProps) => {
  const entry = useModalEntry()
  const { model, navigateToCreateBrandRequest, showBrandsListModal } = appProvider.application
  // For leaving without going on. Someone who came from the Spaces screen gets the list of brands
  // back with its present filters; with any other origin, or none, the sheet just hides.
  const close = () => {
    // The sheet is hidden before the list is asked for, so the call to hide cannot fall on the
    // list.
    ctrl.hide()
    if (backTo?.screen === AppScreens.Spaces) showBrandsListModal(model.spacesFilters)
  }
  // Without a space the action is disabled, and the check inside the callback also narrows the
  // type for the call. The action does not run close, so it does not ask for the list of brands
  // itself.
  return (
    <InfoSheet
      ctrl={ctrl}
      narrow
      closeOnOverlayTap
      onClose={close}
      action={
        <SheetAction
          disabled={!space}
          onPress={ctrl.closing(entry, () => space && navigateToCreateBrandRequest(space, backTo))}
        />
      }
    >
      <Decoration source={ImageAssets.create_brand_info} style={styles.picture} />
      <SheetTitle>{strings('brand.modal.create')}</SheetTitle>
      <CheckRow text={strings('brand.modal.startup')} />
      <CheckRow text={strings('brand.modal.members')} />
      <CheckRow text={strings('brand.modal.docs')} />
    </InfoSheet>
  )
}

const styles = StyleSheet.create({
  picture: { height: Theme.aligned(200), borderRadius: Theme.space8 },
})
