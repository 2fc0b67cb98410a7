/*
 * Checks how a picker's copy and its catalogue influence each other, with the same cases for
 * brands and categories. Each case builds a source, opens a picker on it, and compares the ticks
 * on both sides. The last table covers searching, where the two kinds differ.
 */
import { expect, test } from 'vitest'
import { startApplication } from '../../core/applicationForTests'
import { BrandsFilteredList } from './BrandsFilteredList'
import { BrandsList } from './BrandsList'
import { CategoriesFilteredList } from './CategoriesFilteredList'
import { CategoriesList } from './parts/CategoriesList'

const space = { id: 's', name: 'Harbour' }
/**
 * The third brand has no space, which is what sets it apart in the searches below.
 */
const brands = [
  { id: '1', short_name: 'Corner', space },
  { id: '2', short_name: 'Market', space },
  { id: '3', short_name: 'Corner Two' },
]
const categories = [
  { id: '1', name: 'Corner shops' },
  { id: '2', name: 'Markets' },
  { id: '3', name: 'Cafés' },
]

const open = {
  brands() {
    const source = new BrandsList()
    source.syncFromApi(brands)
    return { source, reload: () => source.syncFromApi(brands), edit: () => new BrandsFilteredList(source) }
  },
  categories() {
    startApplication()
    const source = new CategoriesList()
    source.syncFromApi(categories)
    return {
      source,
      reload: () => source.syncFromApi(categories),
      edit: () => new CategoriesFilteredList(source),
    }
  },
}

// Both kinds go through the same cases, since the behaviour under test lies in their common base
// class.
for (const [kind, start] of Object.entries(open)) {
  test.each([
    ['a cancelled choice changes nothing', ['2'], ['1'], false, ['2']],
    ['an applied choice holds', [], ['1', '3'], true, ['1', '3']],
    ['applying takes ticks away, too', ['1', '2'], ['1', '2'], true, []],
    ['and leaves the other ticks', ['1', '2'], ['2', '3'], true, ['1', '3']],
  ])(`${kind}: %s`, (_, before, toggled, isApplied, after) => {
    const { source, edit } = start()
    // These ticks must be set before the picker opens, because it clones the items, ticks
    // included, at that moment.
    for (const id of before) source.get(id)?.setChecked(true)
    const picker = edit()
    // Toggling flips what the copy holds: with 1 and 2 ticked before, toggling 2 and 3 leaves 1
    // and 3.
    for (const id of toggled) picker.list.get(id)?.setChecked(!picker.list.get(id)?.checked)
    expect(picker.hasChanges).toBe(true)
    // Until the choice is applied the source must keep its old ticks, whatever the picker shows.
    expect(source.checkedIds).toEqual(before)
    if (isApplied) picker.apply()
    expect(source.checkedIds).toEqual(after)
  })

  test(`${kind}: the copy is made when the catalogue has loaded, with the ticks from before`, () => {
    const { source, reload, edit } = start()
    source.get('2')?.setChecked(true)
    // Loading has to start before the pickers open; otherwise they would be filled at once.
    source.setLoading(true)
    const [picker, closed] = [edit(), edit()]
    expect([picker.loading, picker.list.emptyList]).toEqual([true, true])
    // Closing a picker ends its wait, so the load that finishes later must leave its copy empty.
    closed.destroy()
    reload()
    source.setLoading(false)
    expect(picker.checkedIds).toEqual(['2'])
    expect(picker.hasChanges).toBe(false)
    expect(closed.list.emptyList).toBe(true)

    picker.list.get('1')?.setChecked(true)
    // The copy is filled only once: another reload of the source must not wipe the tick just set
    // in the picker.
    reload()
    expect(picker.checkedIds).toEqual(['1', '2'])
  })
}

test.each([
  ['', ['1', '2', '3'], ['1', '2', '3']],
  ['  ', ['1', '2'], ['1', '2', '3']],
  [' CORNER ', ['1'], ['1']],
  ['harbour', ['1', '2'], []],
])(
  'a search for "%s" finds brands of spaces, and categories by their name',
  (text, inBrands, inCategories) => {
    const [ofBrands, ofCategories] = [open.brands().edit(), open.categories().edit()]
    // This brand has no space and drops out of the searches with text, yet its tick must survive
    // them.
    ofBrands.list.get('3')?.setChecked(true)
    ofBrands.searchField.setValue(text)
    ofCategories.searchField.setValue(text)
    expect(ofBrands.list.listFiltered.map(({ id }) => id)).toEqual(inBrands)
    expect(ofCategories.list.listFiltered.map(({ id }) => id)).toEqual(inCategories)
    expect([ofCategories.nothingFound, ofBrands.checkedIds]).toEqual([!inCategories.length, ['3']])
  },
)
