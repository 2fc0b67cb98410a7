import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import type { SpaceType, VersionTypesEnum } from '../../api/ServerTypes'
import { BottomSheetMenuIOS } from '../../elements/modals/BottomSheetMenuIOS'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { ConfirmationModal } from '../../elements/modals/ConfirmationModal'
import { ImageViewModal } from '../../elements/modals/ImageViewModal'
import { MenuModalAndroid } from '../../elements/modals/MenuModalAndroid'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import { dialogButtons } from '../../models/kit/dialogButtons'
import type { MediaGuide, MediaGuideItem } from '../../models/kit/MediaGuide'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import type { ModalOption } from '../../models/kit/ModalOption'
import type { BrandsFilteredList } from '../../models/spaces/BrandsFilteredList'
import type { CreateBrandConfig } from '../../models/spaces/CreateBrandConfig'
import type { FiltersForm } from '../../models/spaces/FiltersForm'
import { Theme, withOpacity } from '../../utils/theme'
import { BrandsListModal } from './pickers/BrandsListModal'
import { FiltersModal } from './pickers/FiltersModal'

type InfoSheets = typeof import('./infoSheets')

/** The info sheets load with the first that is shown, so that a start does not wait for them. */
const infoSheet =
  <Name extends keyof InfoSheets>(name: Name, props: ComponentProps<InfoSheets[Name]>): RenderModal =>
  () => {
    const Sheet = require('./infoSheets')[name]
    return <Sheet {...props} />
  }

/**
 * The content of every modal by kind. A factory prepares what one showing needs and returns the
 * function that draws it; the facade's show operations are the only callers.
 */
export const modalRenderers = {
  confirmRenderer:
    (controller: ModalController, config: ConfirmModalConfig): RenderModal =>
    entry => (
      <ConfirmationModal
        title={config.title}
        text={config.text}
        buttons={dialogButtons(controller, config, entry)}
        buttonsInVerticalRows={config.buttonsInVerticalRows}
      />
    ),

  menuModalRenderer:
    (_controller: ModalController, menuItems: ModalMenuItem[]): RenderModal =>
    () => <MenuModalAndroid menuItems={menuItems} />,

  bottomSheetMenuRenderer:
    (controller: ModalController, menuItems: ModalMenuItem[]): RenderModal =>
    () => (
      <BottomSheetModal
        modalController={controller}
        adjustToContentHeight
        closeOnOverlayTap
        style={styles.menuSheet}
        overlayStyle={styles.menuOverlay}
        renderer={() => <BottomSheetMenuIOS menuItems={menuItems} />}
      />
    ),

  accountTypeInfoRenderer: (ctrl: ModalController, type: SpaceType) =>
    infoSheet('AccountTypeInfoModal', { ctrl, type }),

  makeProfilePublicInfoRenderer: (ctrl: ModalController) => infoSheet('MakeProfilePublicInfoBlock', { ctrl }),

  publicProfileTimeModal: (ctrl: ModalController, options: ModalOption[], title: string) =>
    infoSheet('PublicProfileTimeModal', { ctrl, options, title }),

  joinSpaceModal: (ctrl: ModalController, title?: string, text?: string) =>
    infoSheet('JoinSpaceModal', { ctrl, title, text }),

  invitationModal: (ctrl: ModalController, spaceId: string) =>
    infoSheet('InvitationModal', { ctrl, spaceId }),

  createBrandInfoModal: (ctrl: ModalController, config: CreateBrandConfig) =>
    infoSheet('CreateBrandInfoModal', { ctrl, config }),

  mediaInfo: (
    ctrl: ModalController,
    onNextPress: () => unknown,
    items?: MediaGuideItem[],
    config?: MediaGuide,
  ) => infoSheet('MediaInfoBlock', { ctrl, onNextPress, items, config }),

  mediaHelperModal: (ctrl: ModalController) => infoSheet('MediaHelperModal', { ctrl }),
  pointsInfoModal: (ctrl: ModalController) => infoSheet('PointsInfoModal', { ctrl }),
  welcomePointsModal: (ctrl: ModalController) => infoSheet('WelcomePointsModal', { ctrl }),

  advertisingInfo: (ctrl: ModalController, onNext: () => unknown) =>
    infoSheet('AdvertisingInfoModal', { ctrl, onNext }),
  advertisingManageInfo: (ctrl: ModalController) => infoSheet('AdvertisingInfoModal', { ctrl }),
  advertisingTotalStatsModal: (ctrl: ModalController) => infoSheet('AdvertisingTotalStatsModal', { ctrl }),

  brandsListModal:
    (ctrl: ModalController, list: BrandsFilteredList, onConfirm: () => void): RenderModal =>
    () => <BrandsListModal ctrl={ctrl} list={list} onConfirm={onConfirm} />,

  filtersModal:
    (ctrl: ModalController, form: FiltersForm): RenderModal =>
    () => <FiltersModal ctrl={ctrl} form={form} />,

  createImageViewRenderer:
    (ctrl: ModalController, uri: string): RenderModal =>
    () => <ImageViewModal ctrl={ctrl} uri={uri} />,

  updateApp: (ctrl: ModalController, updateType: VersionTypesEnum) =>
    infoSheet('AppUpdateModal', { ctrl, updateType }),
}

export type ModalRenderers = typeof modalRenderers

const styles = StyleSheet.create({
  menuOverlay: { backgroundColor: withOpacity(Theme.mainDark, 0.3) },
  menuSheet: {
    marginHorizontal: Theme.space16,
    borderTopStartRadius: 0,
    borderTopEndRadius: 0,
    backgroundColor: 'transparent',
  },
})
