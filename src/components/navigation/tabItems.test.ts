/*
 * Checks what pressTab resets and how often it makes the list load, on an application set up for
 * tests. The first test changes searches, filters and view, presses two tabs and compares the
 * result with the state before. The second counts requests under fake timers, so that delayed
 * loads can be waited for without real time passing.
 */
import { expect, test, vi } from 'vitest'
import { startApplication } from '../../core/applicationForTests'
import { startInTown } from '../../models/spaces/townForTests'
import { pressTab, tabItems } from './tabItems'

test('a pressed tab shows everything again, whatever was searched and filtered before', () => {
  const { app, model, sent } = startApplication()
  const { spacesFilters, spacesScreenCtrl, newsFilters, mapController } = model
  model.geoPosition.setPosition({ latitude: 60.17, longitude: 24.94 })
  spacesFilters.brandsList.syncFromApi([{ id: 'b' }])
  // Kept as a string, since the objects themselves are changed by the steps that follow.
  const untouched = JSON.stringify([model.spacesList.params, newsFilters.filter, newsFilters.tabValue])

  spacesFilters.setSearchString('bread')
  spacesFilters.setFilter('community')
  spacesFilters.brandsList.list[0]?.setChecked(true)
  expect(model.spacesList.params).toMatchObject({ query: 'bread', type: 'community', brand_ids: 'b' })
  spacesScreenCtrl.setLastWatchedSpaceId('7')
  spacesScreenCtrl.setViewMode('map')
  mapController.spaceIdsInSelectedCluster = ['7']
  newsFilters.setFilter('community')
  newsFilters.tabValue = 'Interesting'

  pressTab(app, tabItems.MyNews)
  expect(JSON.stringify([model.spacesList.params, newsFilters.filter, newsFilters.tabValue])).toBe(untouched)
  expect(sent.map(([name]) => name)).toContain('getSpaces')
  // The news tab leaves the map view alone; turning back to the list belongs to the Spaces tab.
  expect(spacesScreenCtrl).toMatchObject({ lastWatchedSpaceId: '', isMapView: true })
  pressTab(app, tabItems.Spaces)
  expect(spacesScreenCtrl.isMapView).toBe(false)
  expect(mapController.spaceIdsInSelectedCluster).toEqual([])
})

test.each([
  ['MyNews', 'list', '', 0],
  ['MyNews', 'list', 'bread', 1],
  ['Spaces', 'list', '', 1],
  ['Spaces', 'list', 'bread', 1],
  ['Spaces', 'map', 'bread', 1],
] as const)(
  'a press on %s over the %s, with "%s" searched, loads the list %i times',
  async (tab, mode, search, times) => {
    vi.useFakeTimers()
    const { app, model, asked } = startInTown()
    model.spacesScreenCtrl.setViewMode(mode)
    model.spacesFilters.setSearchString(search)
    // Lets the loads that the setup causes run out before the press.
    await vi.advanceTimersByTimeAsync(1000)
    model.spacesScreenCtrl.disableReloadTimers()
    // The result is dropped, because only requests after the press are to be counted.
    asked()
    pressTab(app, tabItems[tab])
    if (tab === 'Spaces') model.spacesScreenCtrl.activateReloadTimerInPaginatedList()
    await vi.advanceTimersByTimeAsync(1000)
    vi.useRealTimers()
    // MyNews without a search expects 0, since nothing was narrowed; Spaces expects exactly 1, not
    // one for the reset and another for opening.
    expect(asked()).toHaveLength(times)
  },
)
