import { appProvider } from '../../core/appProvider'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { strings } from '../../translations'

/** A row of a menu that closes it and then acts. */
export const menuRow = (text: string, run: () => unknown, warning = false): ModalMenuItem => ({
  title: strings(text),
  warning,
  onPress() {
    appProvider.application.modal.hide()
    void run()
  },
})
