/*
 * Renders an information sheet whose wording and button both hang on one optional callback. With
 * `onNext` the sheet shows the `advertising.modal.add` texts and an action that goes through
 * `ctrl.closing`; without it, the `advertising.modal.manage` texts and no button.
 */
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetAction } from '../../elements/infoSheet/SheetAction'
import { SheetText } from '../../elements/infoSheet/SheetText'
import { SheetTitle } from '../../elements/infoSheet/SheetTitle'
import { useModalEntry } from '../../elements/modals/ModalEntryView'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'

interface AdvertisingInfoModalProps {
  ctrl: ModalController
  /** What an advertisement brings, and the way to one. Without it: what can be done with those there are. */
  onNext?: () => unknown
}

export const AdvertisingInfoModal = ({ ctrl, onNext }: AdvertisingInfoModalProps) => {
  const entry = useModalEntry()
  // Doubles as the stem of the description key: `advertising.modal.add` leads to
  // `advertising.modal.add.description`, so a new stem needs both translations.
  const text = onNext ? 'advertising.modal.add' : 'advertising.modal.manage'
  return (
    <InfoSheet ctrl={ctrl} closeOnOverlayTap>
      <SheetTitle>{strings(text)}</SheetTitle>
      <SheetText style={{ textAlign: 'center' }}>{strings(`${text}.description`)}</SheetText>
      {onNext && <SheetAction onPress={ctrl.closing(entry, onNext)} />}
    </InfoSheet>
  )
}
