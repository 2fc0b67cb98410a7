/*
 * Draws the request form when empty, written and sending, and the choice of a brand for an
 * ambassador. Each sample creates its form on the first draw and keeps it, so what the viewer
 * types or picks survives a redraw.
 */
import type { ReactNode } from 'react'
import type { Samples } from '../../dev/samples'
import { BrandAmbassadorForm } from '../../models/chats/BrandAmbassadorForm'
import { CreateBrand } from '../../models/chats/CreateBrand'
import type { RequestForm } from '../../models/chats/RequestForm'
import { SpaceAdminForm } from '../../models/chats/SpaceAdminForm'
import { RequestFormScreen } from './RequestFormScreen'

const screen = (create: () => RequestForm): (() => ReactNode) => {
  let form: RequestForm | undefined
  return () => {
    form ??= create()
    return <RequestFormScreen route={{ params: { form } }} />
  }
}

/**
 * Changes the given form and returns that same object. The type parameter lets the caller get back
 * the class it passed in.
 */
const written = <Form extends CreateBrand | SpaceAdminForm>(form: Form, isLoading = false): Form => {
  form.setMessage(
    'Good morning! We have outgrown our first kitchen.\nMay we show you the plans for the next one?',
  )
  form.setSending(isLoading)
  return form
}

/**
 * `fill` gets the form and the samples change only its `list`. The step is not touched, so the
 * brands show only as long as a new form starts at `SelectBrand`.
 */
const brands = (fill: (form: BrandAmbassadorForm) => void) =>
  screen(() => {
    const form = new BrandAmbassadorForm({ authorSpaceId: '101' })
    fill(form)
    return form
  })

export const samples: Samples = {
  'Request form': {
    empty: screen(() => new SpaceAdminForm()),
    full: screen(() => written(new CreateBrand())),
    loading: screen(() => written(new SpaceAdminForm(), true)),
  },
  'Choice of a brand': {
    full: brands(({ list }) =>
      list.syncFromApi(
        ['Lantern', 'Oak', 'Northern Lights Coffee'].map(name => ({
          id: name,
          short_name: name,
          space: { id: name, name: `${name} at the old market square, near the river` },
        })),
      ),
    ),
    loading: brands(({ list }) => list.setLoading(true)),
    failed: brands(({ list }) => list.setFailed(true)),
  },
}
