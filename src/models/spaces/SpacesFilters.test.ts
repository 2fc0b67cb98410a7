/*
 * Checks how the filters for spaces react to the switches for kinds and categories, and what
 * happens to ticked brands when the catalogue is synced again. The presses are made on a clone, so
 * the last step of the copy test can also show that the shared filters stay as they were.
 */
import { expect, test } from 'vitest'
import { startApplication } from '../../core/applicationForTests'

// The switch for categories goes off when communities stop being shown, and pressing B brings it
// back on: '' to 'none' turns it off, then B gives 'community' with true, while P gives
// 'self_employed' and leaves it false.
test.each([
  ['', 'P', 'community', true],
  ['', 'B', 'self_employed', false],
  ['community', 'P', '', true],
  ['community', 'B', 'none', false],
  ['self_employed', 'P', 'none', false],
  ['self_employed', 'B', '', true],
  ['none', 'P', 'self_employed', false],
  ['none', 'B', 'community', true],
] as const)('from "%s" a press on %s leads to "%s", with all categories: %s', (from, press, to, all) => {
  const filters = startApplication().model.spacesFilters.clone()
  filters.setFilter(from)
  if (press === 'P') filters.onToggleProfileSwitch()
  else filters.onToggleCommunitySwitch()
  expect([filters.filter, filters.categoryFilterIsActive]).toEqual([to, all])
})

test('a copy keeps the switch for categories as it is, and tells when it differs', () => {
  const { spacesFilters } = startApplication().model
  spacesFilters.setFilter('self_employed')
  spacesFilters.setCategoryFilterIsActive(true)
  const copy = spacesFilters.clone()
  expect([copy.filter, copy.categoryFilterIsActive, copy.hasChanges]).toEqual(['self_employed', true, false])
  copy.onToggleCategorySwitch()
  // Switching off alone is no change, because `hasChanges` wants the switch on while its source is
  // off.
  expect(copy.hasChanges).toBe(false)
  copy.setCategoryFilterSource(false)
  copy.onToggleCategorySwitch()
  expect(copy.hasChanges).toBe(true)
  copy.setCategoryFilterSource(true)
  copy.onToggleProfileSwitch()
  expect([copy.hasChanges, spacesFilters.filter]).toEqual([true, 'self_employed'])
})

test('brands that are still offered keep their ticks, and one that is withdrawn filters nothing', () => {
  const { brandsList } = startApplication().model.spacesFilters
  const space = { id: 's', name: 'Harbour Café' }
  const [corner, market, loose] = [
    { id: '1', short_name: 'Corner', space },
    { id: '2', short_name: 'Market', space: { id: 't', name: 'Mill' } },
    { id: '3', short_name: 'Corner Two' },
  ]
  brandsList.syncFromApi([corner, market, loose])
  for (const brand of brandsList.list) brand.setChecked(true)
  brandsList.syncFromApi([loose, corner])
  // The order is that of the second sync, and the ticks of '3' and '1' outlast it.
  expect(brandsList.checkedIds).toEqual(['3', '1'])
  brandsList.searchField.setValue(' CAFÉ ')
  expect(brandsList.listFiltered.map(({ id }) => id)).toEqual(['1'])
  // Without a space to show, a brand is never found.
  brandsList.searchField.setValue('corner')
  expect(brandsList.listFiltered.map(({ id }) => id)).toEqual(['1'])
})
