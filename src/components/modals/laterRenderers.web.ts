import type { RenderModal } from '../../models/kit/ModalEntry'
import { loadedRest } from '../start/useRest.web'
import type { ModalRenderers } from './ModalRenderers'

/** A modal that opens before the rest of the application has come is prepared once that draws it. */
export const modalRenderers = new Proxy({} as ModalRenderers, {
  get:
    (_, kind: keyof ModalRenderers) =>
    (...config: unknown[]): RenderModal => {
      const prepare = () => (loadedRest() as { modalRenderers: AnyRenderers }).modalRenderers[kind](...config)
      let render = loadedRest() && prepare()
      return entry => {
        render ??= prepare()
        return render(entry)
      }
    },
})

type AnyRenderers = Record<keyof ModalRenderers, (...config: unknown[]) => RenderModal>
