/*
 * Builds sample states of the pickers and filter sheets from made-up data. The two builders,
 * pickBrands and filterSpaces, fill the lists in the application's own model, wrap them in a
 * filtered list or a form, and then show the real modal. The data has to be synced first, since an
 * item can be ticked only once it is in the list. The table at the end chooses the options for
 * each state.
 */
import type { Wire } from '../../../api/ServerTypes'
import type { Application } from '../../../core/Application'
import { addressOf } from '../../../dev/addressOf'
import type { Samples } from '../../../dev/samples'
import { NewsFiltersForm } from '../../../models/feed/NewsFiltersForm'
import { BrandsFilteredList } from '../../../models/spaces/BrandsFilteredList'
import { SpacesFiltersForm } from '../../../models/spaces/SpacesFiltersForm'
import { Opening } from '../../modals/Modals.samples'
import { SearchTypesModal } from '../header/SearchTypesModal'

const logo = addressOf(require('../../../../backend/media/places/lake_cover.jpg'))

/**
 * Ids are positions written as strings, while the number in the name counts from one. With four
 * names, position 5 gives id '5' and the second name followed by 6.
 */
const named = (count: number, names: readonly string[]) =>
  Array.from({ length: count }, (_, at) => ({ id: `${at}`, name: `${names[at % names.length]} ${at + 1}` }))

/**
 * Every third brand lacks a logo and every fourth lacks a space, counted from position 0, so all
 * combinations occur: 0 has neither, 3 has only a space, 4 has only a logo and 1 has both.
 */
const brands: Wire.Brand[] = named(400, [
  'Lantern',
  'Harbour Market',
  'Ателье вечерних платьев и костюмов',
  'مقهى',
]).map(({ id, name }, at) => ({
  id,
  short_name: name,
  logo: at % 3 ? logo : '',
  space: at % 4 ? { id, name: `${name}, the place by the old bridge over the river` } : undefined,
}))

const categories = named(300, ['Food', 'Sport and health', 'Искусство', 'Education of children and adults'])

interface Opened {
  count?: number
  ticked?: readonly string[]
  search?: string
  isLoading?: boolean
  hasFailed?: boolean
}

const pickBrands = ({ ticked = [], search = '', isLoading = false, hasFailed = false }: Opened) => (
  <Opening
    open={({ model, modal, modalRenderers }) => {
      const { brandsList } = model.spacesFilters
      brandsList.syncFromApi(hasFailed ? [] : brands)
      brandsList.setFailed(hasFailed)
      brandsList.setLoading(isLoading)
      const list = new BrandsFilteredList(brandsList)
      // An id that is not in the list is passed over, as happens to all of them when hasFailed
      // leaves the list empty.
      for (const id of ticked) list.list.get(id)?.setChecked(true)
      list.searchField.setValue(search)
      modal.show(modalRenderers.brandsListModal(modal, list, () => list.apply()))
    }}
  />
)

/**
 * The change callback runs when the form exists but is not yet shown, so it can act as a user
 * would on an open form.
 */
const filterSpaces = (
  { count, ticked = [], isLoading = false, hasFailed = false }: Opened,
  change: (form: SpacesFiltersForm) => void = () => {},
) => (
  <Opening
    open={({ model, modal, modalRenderers }: Application) => {
      const { categoriesList } = model.spacesFilters
      // Without a count, slice takes all 300 categories; 9 takes the first nine and 0 takes none.
      categoriesList.syncFromApi(categories.slice(0, count))
      for (const id of ticked) categoriesList.get(id)?.setChecked(true)
      categoriesList.setLoading(isLoading)
      categoriesList.setFailed(hasFailed)
      const form = new SpacesFiltersForm(model, categoriesList)
      change(form)
      modal.show(modalRenderers.filtersModal(modal, form))
    }}
  />
)

export const samples: Samples = {
  Brands: {
    full: () => pickBrands({}),
    loading: () => pickBrands({ isLoading: true }),
    // Brand '1' stays ticked while the search hides its row, so its chip can be seen above the
    // text for an empty result.
    empty: () => pickBrands({ search: 'nowhere', ticked: ['1'] }),
    failed: () => pickBrands({ hasFailed: true }),
  },
  'Brands ticked': { full: () => pickBrands({ ticked: ['0', '1', '2', '3', '7'] }) },
  Filters: {
    full: () => filterSpaces({}),
    loading: () => filterSpaces({ ticked: ['1'], isLoading: true }),
    empty: () => filterSpaces({}, ({ filters }) => filters.onToggleCommunitySwitch()),
  },
  'Filters with categories': {
    // Three categories are ticked before the form is made and '5' after it, so the form starts
    // with three and meets the fourth as a later change.
    full: () => filterSpaces({ ticked: ['1', '2', '3'] }, ({ list }) => list.list.get('5')?.setChecked(true)),
    empty: () => filterSpaces({ ticked: ['1'] }, ({ list }) => list.searchField.setValue('nowhere')),
    failed: () =>
      filterSpaces({ count: 0, hasFailed: true }, ({ filters }) => filters.onToggleCategorySwitch()),
  },
  'Filters with few categories': { full: () => filterSpaces({ count: 9, ticked: ['1'] }) },
  'Where to search': {
    // SearchTypesModal draws nothing, but it must be mounted for the button beside it to have a
    // sheet to present.
    full: () => (
      <>
        <SearchTypesModal />
        <Opening open={({ model }) => model.spacesFilters.showSearchBottomSheet()} />
      </>
    ),
  },
  'Filters of news': {
    full: () => (
      <Opening
        open={({ model, modal, modalRenderers }) => {
          const form = new NewsFiltersForm(model)
          form.filters.onToggleProfileSwitch()
          modal.show(modalRenderers.filtersModal(modal, form))
        }}
      />
    ),
  },
}
