import { appProvider } from '../../core/appProvider'
import type { ModalOptions, RenderModal } from '../../models/kit/ModalEntry'
import type { SheetReference } from '../../models/spaces/SheetReference'

/** What a reference to a sheet holds while its screen is there. `options` are asked for at each opening. */
export const createSheet = (
  render: RenderModal,
  options?: () => ModalOptions,
): NonNullable<SheetReference['current']> => {
  const { modal } = appProvider.application
  let shown = ''
  return {
    present() {
      shown = modal.show(render, options?.()).id
    },
    dismiss() {
      if (shown) modal.hide(shown)
    },
  }
}
