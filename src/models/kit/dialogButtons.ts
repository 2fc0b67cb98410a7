/*
 * Lists a confirmation's buttons in the order they are shown. Cancel and the confirming one go
 * through the controller's closing, which ties their answers to this dialog; further buttons keep
 * their own action, so pressing them leaves it open.
 */
import { strings } from '../../translations'
import type { ConfirmModalConfig, DialogButton } from './ConfirmModalConfig'
import type { ModalController } from './ModalController'
import type { ModalEntry } from './ModalEntry'

/** The buttons of a confirmation, from Cancel to the confirming one. */
export const dialogButtons = (
  controller: ModalController,
  config: ConfirmModalConfig,
  dialog: ModalEntry,
): DialogButton[] => {
  const cancel = { text: strings('common.cancel'), action: controller.closing(dialog, config.onClose) }
  const confirm = {
    text: config.confirmText,
    isConfirm: config.isConfirm,
    action: controller.closing(dialog, config.onConfirm),
  }
  return [...(config.confirmOnly ? [] : [cancel]), ...(config.buttons ?? []), confirm]
}
