/*
 * Shows a short guide to pictures in a sheet, with a cover, a title, two checked lines and a
 * button. The button and the sheet's own `onClose` share one function, so both ways out leave the
 * same trace in the model.
 */
import { appProvider } from '../../core/appProvider'
import { CheckRow } from '../../elements/infoSheet/CheckRow'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetAction } from '../../elements/infoSheet/SheetAction'
import { SheetTitle } from '../../elements/infoSheet/SheetTitle'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { MediaInfoBlockCover } from './MediaInfoBlockCover'

/** Which picture an advertisement may have. Whoever closes it by a button has read it. */
export const MediaHelperModal = ({ ctrl }: { ctrl: ModalController }) => {
  // Hiding through the controller alone would not set the mark, so any new button here should call
  // this function too.
  const close = () => {
    ctrl.hide()
    appProvider.application.model.setWasMediaHelperModalOpen()
  }
  return (
    <InfoSheet ctrl={ctrl} narrow closeOnOverlayTap onClose={close}>
      <MediaInfoBlockCover />
      <SheetTitle>{strings('gallery.modal.guide')}</SheetTitle>
      <CheckRow text={strings('advertising.gallery.modal')} />
      <CheckRow text={strings('gallery.modal.max')} />
      <SheetAction withShadow={false} onPress={close} />
    </InfoSheet>
  )
}
