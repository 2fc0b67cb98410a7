/*
 * Feeds the shared preview header with the data and actions of an advertisement. Its author gets a
 * menu for ending it, or none once it has ended; others get one for blocking or complaining.
 * Access to the views hangs on the admin rules of the space instead of on authorship.
 */
import { observer } from 'mobx-react-lite'
import Analytics from '../../core/Analytics'
import { appProvider } from '../../core/appProvider'
import type { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import type { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { menuRow } from '../modals/menuRow'
import { PreviewHeaderContent } from '../stories/PreviewHeaderContent'

export const AdvertisingPreviewHeader = observer(({ ctrl }: { ctrl: AdsPreviewController }) => {
  const { ad, fullScreen } = ctrl
  const { model, navigateToSpaceScreen, showAdvertisingViewsModal, showSnackMessageAlways } =
    appProvider.application
  // The way out is there before the space is.
  const space = ad.space ?? new Space({ id: ad.spaceId })
  // Goes by the author, not by the space: someone else with admin rules there gets the menu for
  // others.
  const isOwn = ad.authorId === model.profile.id
  return (
    <PreviewHeaderContent
      space={space}
      viewsLabel={strings('common.advertising')}
      views={ad.currentViews}
      disableViews={!space.hasAdminRules}
      avatarOnPress={() => {
        Analytics.logAdInteraction({ ad_interaction: 'click' })
        // Uses the advertisement's own `spaceId`, so it works while `ad.space` is still missing.
        navigateToSpaceScreen(ad.spaceId)
      }}
      onCurrentViewsPress={() => showAdvertisingViewsModal(ad)}
      onMenuPress={isOwn && ad.archived ? undefined : () => showMenu(ad, isOwn)}
      onClosePress={ctrl.dismiss}
      touchable={fullScreen}
      showPreviewOnclickSnack={() => showSnackMessageAlways(strings('advertising.preview.description'))}
      fullScreen={fullScreen}
    />
  )
})

const showMenu = (ad: AdvertisingNew, isOwn: boolean): void => {
  const { askToEndAdvertising, leaverOfCurrent, navigateToAdComplaintScreen, showMenuModal } =
    appProvider.application
  // `leaverOfCurrent()` is called when the row is pressed, not when the menu is built. Both rows
  // for others lead to the same complaint screen; the extra `true` sets blocking apart.
  showMenuModal(
    isOwn
      ? [menuRow('advertising.end', () => askToEndAdvertising(ad, leaverOfCurrent()), true)]
      : [
          menuRow('common.block', () => navigateToAdComplaintScreen(ad, true)),
          menuRow('common.complain', () => navigateToAdComplaintScreen(ad)),
        ],
  )
}
