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
  /** A second tap finds the dialog gone and does nothing. */
  const closing = (then?: () => void) => () => {
    if (!controller.isShown(dialog)) return
    controller.hide()
    then?.()
  }
  const cancel = { text: strings('common.cancel'), action: closing(config.onClose) }
  const confirm = { text: config.confirmText, isConfirm: config.isConfirm, action: closing(config.onConfirm) }
  return [...(config.confirmOnly ? [] : [cancel]), ...(config.buttons ?? []), confirm]
}
