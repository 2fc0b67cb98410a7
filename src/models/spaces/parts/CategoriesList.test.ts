/*
 * Checks which ticks outlast a new catalogue, how a main category is found among the ticked ones,
 * and how a search narrows the list, each time from the same three unticked entries.
 */
import { expect, test } from 'vitest'
import { startApplication } from '../../../core/applicationForTests'
import { CategoriesList } from './CategoriesList'

const start = (): CategoriesList => {
  startApplication()
  const list = new CategoriesList()
  list.syncFromApi([
    { id: '1', name: 'Food' },
    { id: '2', name: 'Sport' },
    { id: '3', name: 'Fast food' },
  ])
  return list
}

test('a newer catalogue keeps the ticks of what it still offers', () => {
  const list = start()
  for (const id of ['2', '3']) list.get(id)?.setChecked(true)
  // '2' was ticked but is no longer offered, so its tick goes with it; '1' comes back under
  // another name, and '3' moves to the front.
  list.syncFromApi([
    { id: '3', name: 'Fast food' },
    { id: '1', name: 'Restaurants' },
  ])
  expect(list.list.map(({ name }) => name)).toEqual(['Fast food', 'Restaurants'])
  expect(list.checkedIds).toEqual(['3'])
})

test('what is ticked has a main category, and something must be ticked', () => {
  const list = start()
  list.checkPrimaryAndIfNeedSetDefault()
  expect([list.isError, list.hasPrimary]).toEqual([true, false])
  // Ticking entries directly, unlike toggle, makes none of them primary, so the check below has to
  // pick the first ticked one, '2'.
  for (const id of ['2', '3']) list.get(id)?.setChecked(true)
  list.checkPrimaryAndIfNeedSetDefault()
  expect([list.isValid, list.get('2')?.primary, list.get('3')?.primary]).toEqual([true, true, false])
})

test('the search ignores case and blanks around it', () => {
  const list = start()
  list.setSearchString('  FOOD ')
  expect(list.listFiltered.map(({ id }) => id)).toEqual(['1', '3'])
})
