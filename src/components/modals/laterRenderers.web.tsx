import type { RenderModal } from '../../models/kit/ModalEntry'
import { Later } from '../start/Later'
import type { Rest } from '../start/useRest'
import { loadedRest } from '../start/useRest.web'
import type { ModalRenderers } from './ModalRenderers'

/** A modal that opens before the rest of the application has come is prepared and drawn as soon as it has. */
export const modalRenderers = new Proxy({} as ModalRenderers, {
  get:
    (_, kind: keyof ModalRenderers) =>
    (...config: unknown[]): RenderModal => {
      const prepare = (from: Rest) => (from.modalRenderers as AnyRenderers)[kind](...config)
      const rest = loadedRest()
      if (rest) return prepare(rest)
      let render: RenderModal | undefined
      return entry => (
        <Later>
          {come => {
            render ??= prepare(come)
            return render(entry)
          }}
        </Later>
      )
    },
})

type AnyRenderers = Record<keyof ModalRenderers, (...config: unknown[]) => RenderModal>
