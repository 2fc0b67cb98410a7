import type { AdvertisingViewers } from '../../models/advertising/AdvertisingViewer'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { AdvertisingInfoModal } from './AdvertisingInfoModal'
import { AdvertisingTotalStatsModal } from './AdvertisingTotalStatsModal'
import { AdvertisingViewsModal } from './AdvertisingViewsModal'

export const advertisingModals = {
  /** `onNext` leads to a new advertisement; without it the sheet only explains. */
  advertisingInfo:
    (ctrl: ModalController, onNext?: () => unknown): RenderModal =>
    () => <AdvertisingInfoModal ctrl={ctrl} onNext={onNext} />,

  advertisingViewsModal:
    (ctrl: ModalController, viewers: AdvertisingViewers, onRetry: () => void): RenderModal =>
    () => <AdvertisingViewsModal ctrl={ctrl} viewers={viewers} onRetry={onRetry} />,

  advertisingTotalStatsModal:
    (ctrl: ModalController): RenderModal =>
    () => <AdvertisingTotalStatsModal ctrl={ctrl} />,
}
