import { VersionTypesEnum } from '../../api/ServerTypes'
import { NewsFiltersForm } from '../../models/feed/NewsFiltersForm'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import type { MediaGuide, MediaGuideItem } from '../../models/kit/MediaGuide'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import type { ModalOption } from '../../models/kit/ModalOption'
import { BrandsFilteredList } from '../../models/spaces/BrandsFilteredList'
import type { BrandsList } from '../../models/spaces/BrandsList'
import type { CreateBrandConfig } from '../../models/spaces/CreateBrandConfig'
import type { CategoriesList } from '../../models/spaces/parts/CategoriesList'
import { SpacesFiltersForm } from '../../models/spaces/SpacesFiltersForm'
import { deviceInfo } from '../../platform/deviceInfo'
import { strings } from '../../translations'
import { AppScreens } from '../AppScreens'
import { operations, unattended } from './operations'

export const modalOperations = operations({
  showConfirmModal(config: ConfirmModalConfig): void {
    this.modal.show(this.modalRenderers.confirmRenderer(this.modal, config), { type: 'dialog' })
  },

  showApplyCurrentAddress(onConfirm: () => void, text: string): void {
    this.showConfirmModal({
      title: strings('space.address.modal'),
      text,
      confirmText: strings('common.yes'),
      onConfirm,
    })
  },

  /** Comes back until the user has confirmed it. */
  showNewAdminRulesModal(): void {
    this.showConfirmModal({
      confirmOnly: true,
      title: strings('common.new_rules.title'),
      text: strings('common.new_rules.description'),
      confirmText: strings('common.ok'),
      onConfirm: () => this.model.setNewRulesNotifyVisible(false),
    })
  },

  /** `onHide` runs once, however the menu closes. */
  showMenuModal(items: ModalMenuItem[], onHide?: () => void): void {
    if (deviceInfo.platform === 'ios') this.showBottomSheetMenu(items, onHide)
    else this.modal.show(this.modalRenderers.menuModalRenderer(this.modal, items), { type: 'dialog', onHide })
  },

  showBottomSheetMenu(items: ModalMenuItem[], onHide?: () => void): void {
    this.modal.show(this.modalRenderers.bottomSheetMenuRenderer(this.modal, items), { onHide })
  },

  showMakeProfilePublicModal(): void {
    this.modal.show(this.modalRenderers.makeProfilePublicInfoRenderer(this.modal))
  },

  showPublicProfileTimeModal(options: ModalOption[], title: string): void {
    this.modal.show(this.modalRenderers.publicProfileTimeModal(this.modal, options, title))
  },

  /** Why a guest of a space does not see its people. */
  showJoinSpaceModal(): void {
    this.modal.show(this.modalRenderers.joinSpaceModal(this.modal))
  },

  showJoinProfileModal(): void {
    const text = strings('profile.privacy')
    this.modal.show(this.modalRenderers.joinSpaceModal(this.modal, strings('common.info.hidden'), text))
  },

  showInvitationModal(spaceId: string): void {
    this.modal.show(this.modalRenderers.invitationModal(this.modal, spaceId))
  },

  showCreateBrandInfo(config: CreateBrandConfig): void {
    this.modal.show(this.modalRenderers.createBrandInfoModal(this.modal, config))
  },

  /** The brands to narrow the spaces by. */
  showBrandsListModal({ brandsList }: { brandsList: BrandsList }): void {
    unattended(this.getBrands(brandsList))
    const list = new BrandsFilteredList(brandsList)
    const apply = () => {
      list.apply()
      this.onConfirmBrandsFilter()
    }
    this.modal.show(this.modalRenderers.brandsListModal(this.modal, list, apply), {
      onHide: () => list.destroy(),
    })
  },

  /** What a brand needs, for a space of the user that may become one. Turning away leads back to the brands. */
  offerBrand(): void {
    const space = this.model.mySpacesList.list.find(
      ({ isBanned, isOwner, canCreateBrand }) => !isBanned && isOwner && canCreateBrand,
    )
    this.showCreateBrandInfo({ space, backTo: { screen: AppScreens.Spaces } })
  },

  /** What the list or the map of spaces shows. */
  showSpacesFiltersModal(categoriesList: CategoriesList): void {
    void this.getCategories(categoriesList)
    const form = new SpacesFiltersForm(this.model, categoriesList)
    this.modal.show(this.modalRenderers.filtersModal(this.modal, form), { onHide: () => form.destroy() })
  },

  showNewsFiltersModal(): void {
    this.modal.show(this.modalRenderers.filtersModal(this.modal, new NewsFiltersForm(this.model)))
  },

  /** `onNextPress` runs when the user has read the guide and goes on. */
  showMediaInfoModal(onNextPress: () => unknown, items?: MediaGuideItem[], config?: MediaGuide): void {
    this.modal.show(this.modalRenderers.mediaInfo(this.modal, onNextPress, items, config))
  },

  showMediaHelperModal(): void {
    this.modal.show(this.modalRenderers.mediaHelperModal(this.modal))
  },

  showPointsInfoModal(): void {
    this.modal.show(this.modalRenderers.pointsInfoModal(this.modal))
  },

  showWelcomePointsModal(): void {
    this.modal.show(this.modalRenderers.welcomePointsModal(this.modal))
  },

  /** Brings the user's spaces up to date: an advertisement is placed from one of them. */
  showChoosePlaceForAdvertising(): void {
    unattended(this.getAllMySpaces())
  },

  /** `onNext` leads to a new advertisement. */
  showAdvertisingInfoModal(onNext: () => unknown): void {
    this.modal.show(this.modalRenderers.advertisingInfo(this.modal, onNext))
  },

  showAdvertisingManageInfoModal(): void {
    this.modal.show(this.modalRenderers.advertisingManageInfo(this.modal))
  },

  showAdvertisingTotalStatsModal(): void {
    this.modal.show(this.modalRenderers.advertisingTotalStatsModal(this.modal))
  },

  showImageViewModal(uri: string): void {
    this.modal.show(this.modalRenderers.createImageViewRenderer(this.modal, uri))
  },

  /** Without a critical update the application is of no use: its sheet stays where it is. */
  showAppUpdateModal(updateType: VersionTypesEnum): void {
    if (this.modal.isVisible && !this.modal.canHideLastEntry) return
    const canHide = updateType !== VersionTypesEnum.Critical
    this.modal.show(this.modalRenderers.updateApp(this.modal, updateType), { canHide })
  },
})
