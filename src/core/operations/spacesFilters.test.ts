/*
 * Checks how choices made in the brand and filter sheets turn into requests for spaces, and which
 * space is offered as the source of a brand. Each test starts an application on canned answers and
 * replaces the modal renderers with functions that only record what they were given, so it can
 * tick a record and apply it as the sheet would. Time is faked, so delayed requests go out only
 * when a test advances the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import type { ModalRenderers } from '../../components/modals/ModalRenderers'
import type { CreateBrandConfig } from '../../models/chats/CreateBrandConfig'
import type { BrandsFilteredList } from '../../models/spaces/BrandsFilteredList'
import { SpacesFiltersForm } from '../../models/spaces/SpacesFiltersForm'
import { failure, startApplication } from '../applicationForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

type Mode = 'list' | 'map'

/** The user looks at the spaces around. What the sheets are given lies in `shown`. */
const start = async (mode: Mode, answers = {}) => {
  const { app, model, sent } = startApplication({
    getBrands: [{ id: '1' }, { id: '2' }],
    getCategories: [{ id: '1' }, { id: '2' }],
    getSpaces: { data: [], page: {} },
    ...answers,
  })
  const shown: { brands?: BrandsFilteredList; apply?(): void; form?: unknown; offer?: CreateBrandConfig } = {}
  // Merges into what was recorded before, so a sheet opened later leaves the fields of the earlier
  // ones in place.
  const show = (given: typeof shown) => {
    Object.assign(shown, given)
    return () => null
  }
  app.modalRenderers = {
    brandsListModal: (_, brands, apply) => show({ brands, apply }),
    filtersModal: (_, form) => show({ form }),
    createBrandInfoModal: (_, offer) => show({ offer }),
  } as Partial<ModalRenderers> as ModalRenderers
  model.session.setTokens({ access_token: 'token' })
  model.geoPosition.setPosition({ latitude: 60, longitude: 24 })
  model.spacesScreenCtrl.setViewMode(mode)
  model.spacesScreenCtrl.activateReloadTimerInPaginatedList()
  const settle = () => vi.advanceTimersByTimeAsync(2000)
  await settle()
  // Forgets what the start itself sent. The array is emptied in place because the application goes
  // on adding to this very one.
  sent.length = 0
  /** What the spaces were asked for since. */
  const asked = async () => {
    await settle()
    return sent
      .filter(([name]) => name === 'getSpaces')
      .map(([, params]) => params as Wire.SpacesRequestParams)
  }
  return { app, model, shown, asked, settle }
}

test.each<Mode>(['list', 'map'])('an applied choice asks for the spaces once: %s', async mode => {
  const { app, model, shown, asked, settle } = await start(mode)
  const { spacesFilters } = model
  app.showBrandsListModal(spacesFilters)
  await settle()
  shown.brands?.list.get('2')?.setChecked(true)
  shown.apply?.()
  // An array in toMatchObject must agree in length too, so a second request would fail here.
  expect(await asked()).toMatchObject([{ brand_ids: '2' }])

  app.showSpacesFiltersModal(spacesFilters.categoriesList)
  await settle()
  const { form } = shown
  if (!(form instanceof SpacesFiltersForm)) throw new Error('No filters')
  form.filters.onToggleProfileSwitch()
  form.filters.onToggleCategorySwitch()
  for (const category of form.list.list.list) category.setChecked(true)
  form.apply()
  // The brand request from above comes first in the answer, so slice(1) leaves only what followed.
  // Brand 2 is expected again because the filters add up.
  expect((await asked()).slice(1)).toMatchObject([{ type: 'community', brand_ids: '2', category_ids: '1,2' }])
})

test('brands that could not be loaded stay as they were, and a closed picker waits for none', async () => {
  const { app, model, shown, settle } = await start('list', { getBrands: failure(500) })
  const { brandsList } = model.spacesFilters
  brandsList.syncFromApi([{ id: '1' }])
  app.showBrandsListModal({ brandsList })
  // Read before any time has passed: the picker opens at once, loading and empty, though its
  // source already holds brand 1.
  expect([shown.brands?.loading, shown.brands?.list.emptyList]).toEqual([true, true])
  app.modal.hide()
  const closed = shown.brands
  app.showBrandsListModal({ brandsList })
  await settle()
  // The failure ends the loading and the second picker falls back to brand 1. The first was hidden
  // before that and stays empty.
  expect([shown.brands?.loading, shown.brands?.list.ids, closed?.list.ids]).toEqual([false, ['1'], []])
})

test('a brand may come from a space that the user owns, with members enough', async () => {
  const { app, model, shown } = await start('list')
  // Each record below spreads this one and spoils a single condition: a ban, 3 members, or the
  // role of admin.
  const large = { type: 'community', members_count: 5000, membership: { id: 'm', role: 'owner' } } as const
  const offer = () => {
    app.offerBrand()
    return shown.offer?.space?.id
  }
  model.mySpacesList.syncFromApi([
    { ...large, id: 'banned', is_banned: true },
    { ...large, id: 'small', members_count: 3 },
    { ...large, id: 'helped', membership: { id: 'm', role: 'admin' } },
  ])
  expect(offer()).toBeUndefined()
  model.mySpacesList.addFromApi({ ...large, id: 'mine' })
  expect(offer()).toBe('mine')
  expect(shown.offer?.backTo).toEqual({ screen: 'Spaces' })
})
