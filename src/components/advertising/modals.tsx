import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { AdvertisingInfoModal } from './AdvertisingInfoModal'
import { AdvertisingTotalStatsModal } from './AdvertisingTotalStatsModal'

export const advertisingModals = {
  /** `onNext` leads to a new advertisement; without it the sheet only explains. */
  advertisingInfo:
    (ctrl: ModalController, onNext?: () => unknown): RenderModal =>
    () => <AdvertisingInfoModal ctrl={ctrl} onNext={onNext} />,

  advertisingTotalStatsModal:
    (ctrl: ModalController): RenderModal =>
    () => <AdvertisingTotalStatsModal ctrl={ctrl} />,
}
