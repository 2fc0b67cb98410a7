import { appProvider } from '../../core/appProvider'
import type { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import type { AdvertisingViewers } from '../../models/advertising/AdvertisingViewer'
import type { PriceQuote } from '../../models/advertising/PriceQuote'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { strings } from '../../translations'
import { ChoosePlaceForRepostModal } from '../spaces/ChoosePlaceForRepostModal'
import { AdvertisingChooseCoverageModal } from './AdvertisingChooseCoverageModal'
import { AdvertisingDiapasonModal } from './AdvertisingDiapasonModal'
import { AdvertisingMediaPreviewModal } from './AdvertisingMediaPreviewModal'
import { AdvertisingViewsModal } from './AdvertisingViewsModal'

export const advertisingModals = {
  choosePlaceForAdvertisingModal:
    (ctrl: ModalController): RenderModal =>
    () => (
      <ChoosePlaceForRepostModal
        ctrl={ctrl}
        centered
        title={strings('advertising.add.from')}
        onSelectSpace={appProvider.application.onCreateAdvertising}
      />
    ),

  advertisingViewsModal:
    (ctrl: ModalController, viewers: AdvertisingViewers, onRetry: () => void): RenderModal =>
    () => <AdvertisingViewsModal ctrl={ctrl} viewers={viewers} onRetry={onRetry} />,

  /** Shows the figures as they are now. */
  advertisingDiapasonModal: (ctrl: ModalController, { selfEmployed, community }: PriceQuote): RenderModal => {
    const coverage = { selfEmployed, community }
    return () => <AdvertisingDiapasonModal ctrl={ctrl} coverage={coverage} />
  },

  advertisingChooseCoverageModal:
    (ctrl: ModalController, form: AdsCreateOrEditForm): RenderModal =>
    () => <AdvertisingChooseCoverageModal ctrl={ctrl} form={form} />,

  advertisingMediaPreviewModal:
    (ctrl: ModalController, form: AdsCreateOrEditForm, isVideo: boolean): RenderModal =>
    () => <AdvertisingMediaPreviewModal ctrl={ctrl} form={form} isVideo={isVideo} />,
}
