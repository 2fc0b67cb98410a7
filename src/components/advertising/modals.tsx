import { appProvider } from '../../core/appProvider'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { ChoosePlaceForRepostModal } from '../spaces/ChoosePlaceForRepostModal'
import { AdvertisingInfoModal } from './AdvertisingInfoModal'
import { AdvertisingTotalStatsModal } from './AdvertisingTotalStatsModal'

export const advertisingModals = {
  choosePlaceForAdvertisingModal: (ctrl: ModalController): RenderModal => {
    const advertise = (space: Space) => {
      const { onCreateAdvertising, showRefusal } = appProvider.application
      ctrl.hide()
      return onCreateAdvertising(space).catch(showRefusal)
    }
    return () => (
      <ChoosePlaceForRepostModal
        ctrl={ctrl}
        centered
        title={strings('advertising.add.from')}
        onSelectSpace={advertise}
      />
    )
  },

  /** `onNext` leads to a new advertisement; without it the sheet only explains. */
  advertisingInfo:
    (ctrl: ModalController, onNext?: () => unknown): RenderModal =>
    () => <AdvertisingInfoModal ctrl={ctrl} onNext={onNext} />,

  advertisingTotalStatsModal:
    (ctrl: ModalController): RenderModal =>
    () => <AdvertisingTotalStatsModal ctrl={ctrl} />,
}
