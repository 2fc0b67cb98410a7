import { useModalEntry } from '../../../elements/modals/ModalEntryView'
import type { ModalController } from '../../../models/kit/ModalController'
import { strings } from '../../../translations'
import { InfoSheet } from './InfoSheet'
import { SheetAction } from './SheetAction'
import { SheetText } from './SheetText'
import { SheetTitle } from './SheetTitle'

interface AdvertisingInfoModalProps {
  ctrl: ModalController
  /** What an advertisement brings, and the way to one. Without it: what can be done with those there are. */
  onNext?: () => unknown
}

export const AdvertisingInfoModal = ({ ctrl, onNext }: AdvertisingInfoModalProps) => {
  const entry = useModalEntry()
  const text = onNext ? 'advertising.modal.add' : 'advertising.modal.manage'
  return (
    <InfoSheet ctrl={ctrl} closeOnOverlayTap>
      <SheetTitle>{strings(text)}</SheetTitle>
      <SheetText style={{ textAlign: 'center' }}>{strings(`${text}.description`)}</SheetText>
      {onNext && <SheetAction onPress={ctrl.closing(entry, onNext)} />}
    </InfoSheet>
  )
}
