/*
 * Gathers the factories of the advertising modals. Calling one binds the controller and the data
 * and gives back a function that renders the modal later. Objects are bound by reference, so a
 * form or a list of viewers that changes meanwhile is seen in its new state on the next render.
 */
import { appProvider } from '../../core/appProvider'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetAction } from '../../elements/infoSheet/SheetAction'
import { SheetText } from '../../elements/infoSheet/SheetText'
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
  // The chosen space goes straight to `onCreateAdvertising`, which is passed without its object
  // and so cannot count on `this`.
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

  // `viewers` is the shared object, not a copy: the modal can open while it is loading and fill up
  // as it changes.
  advertisingViewsModal:
    (ctrl: ModalController, viewers: AdvertisingViewers, onRetry: () => void): RenderModal =>
    () => <AdvertisingViewsModal ctrl={ctrl} viewers={viewers} onRetry={onRetry} />,

  /** Shows the figures as they are now. */
  advertisingDiapasonModal: (ctrl: ModalController, { selfEmployed, community }: PriceQuote): RenderModal => {
    // Taken out of the quote before the render function exists. Fields assigned on the quote later
    // do not reach a modal that is already open.
    const coverage = { selfEmployed, community }
    return () => <AdvertisingDiapasonModal ctrl={ctrl} coverage={coverage} />
  },

  // Unlike the quote above, the form goes in whole, so each render reads its present state.
  advertisingChooseCoverageModal:
    (ctrl: ModalController, form: AdsCreateOrEditForm): RenderModal =>
    () => <AdvertisingChooseCoverageModal ctrl={ctrl} form={form} />,

  // `isVideo` is settled on opening, while the addresses are read from the form on rendering.
  advertisingMediaPreviewModal:
    (ctrl: ModalController, form: AdsCreateOrEditForm, isVideo: boolean): RenderModal =>
    () => <AdvertisingMediaPreviewModal ctrl={ctrl} form={form} isVideo={isVideo} />,

  // The one factory here whose render function uses its `entry`: `ctrl.closing` needs it, together
  // with `onNext`, to make the handler of the button.
  advertisingInfo:
    (ctrl: ModalController, onNext: () => unknown): RenderModal =>
    entry => (
      <InfoSheet
        ctrl={ctrl}
        closeOnOverlayTap
        title={strings('advertising.modal.add')}
        action={<SheetAction onPress={ctrl.closing(entry, onNext)} />}
      >
        <SheetText>{strings('advertising.modal.add.description')}</SheetText>
      </InfoSheet>
    ),

  // There is no step to go on to, hence no action and no use for the entry.
  advertisingManageInfo:
    (ctrl: ModalController): RenderModal =>
    () => (
      <InfoSheet ctrl={ctrl} closeOnOverlayTap title={strings('advertising.modal.manage')}>
        <SheetText>{strings('advertising.modal.manage.description')}</SheetText>
      </InfoSheet>
    ),

  // Each string is both the translation key and the React key, so they must stay distinct; their
  // order is the order on the sheet.
  advertisingTotalStatsModal:
    (ctrl: ModalController): RenderModal =>
    () => (
      <InfoSheet ctrl={ctrl} closeOnOverlayTap title={strings('advertising.statistics')}>
        {['revenue.user', 'revenue.paying.users', 'revenue.subscription'].map(figure => (
          <SheetText key={figure}>{strings(figure)}</SheetText>
        ))}
      </InfoSheet>
    ),
}
