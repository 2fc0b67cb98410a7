import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import type { Menu } from '../../models/kit/ModalMenuItem'
import { deviceInfo } from '../../platform/deviceInfo'
import { strings } from '../../translations'
import { operations } from './operations'

export const modalsOperations = operations({
  /** For what opens without the user having asked for it on the screen: it would lie under sheets and dialogs. */
  uncoverScreens(): void {
    if (this.modal.canHideLastEntry) this.modal.hide()
  },

  /** `onHide` runs once, however the question closes. */
  showConfirmModal(config: ConfirmModalConfig, onHide?: () => void): void {
    const { holds } = config
    this.modal.show(this.modalRenderers.confirmRenderer(this.modal, config), {
      type: 'dialog',
      holds,
      onHide,
    })
  },

  /**
   * Stands before the loss of what the user has written or changed, for as long as there is something to lose.
   * `question` names its title and its text.
   */
  askBeforeReset(question: string, onConfirm: () => void, holds?: () => boolean): void {
    this.showConfirmModal({
      title: strings(question),
      text: strings(`${question}.description`),
      confirmText: strings('common.reset'),
      onConfirm,
      holds,
    })
  },

  /** `onHide` runs once, however the menu closes. */
  showMenuModal(menu: Menu, onHide?: () => void): void {
    if (deviceInfo.platform === 'ios') this.showBottomSheetMenu(menu, onHide)
    else this.modal.show(this.modalRenderers.menuModalRenderer(this.modal, menu), { type: 'dialog', onHide })
  },

  showBottomSheetMenu(menu: Menu, onHide?: () => void): void {
    this.modal.show(this.modalRenderers.bottomSheetMenuRenderer(this.modal, menu), { onHide })
  },
})
