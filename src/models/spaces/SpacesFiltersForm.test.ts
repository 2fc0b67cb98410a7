/*
 * Plays the filter sheet for spaces from opening to applying, and the simpler one for the feed.
 * `open` prepares the shared filters and builds a form on a clone of them, the steps press
 * switches and ticks on that form, and `offered` tells which controls the form would then show.
 * Nothing may reach the shared filters before `apply`.
 */
import { expect, test } from 'vitest'
import type { SpaceGroupType } from '../../api/ServerTypes'
import { startApplication } from '../../core/applicationForTests'
import { NewsFiltersForm } from '../feed/NewsFiltersForm'
import { SpacesFiltersForm } from './SpacesFiltersForm'

type Form = SpacesFiltersForm
type Step = (form: Form) => void

const profiles: Step = ({ filters }) => filters.onToggleProfileSwitch()
const businesses: Step = ({ filters }) => filters.onToggleCommunitySwitch()
const allCategories: Step = ({ filters }) => filters.onToggleCategorySwitch()
/**
 * Turns the tick over, so the same step played twice takes it back. An unknown id does nothing.
 */
const tick =
  (id: string): Step =>
  ({ list }) =>
    list.list.get(id)?.setChecked(!list.list.get(id)?.checked)
const reset: Step = form => form.reset()

interface Shared {
  kind?: SpaceGroupType
  ticked?: string[]
  isLoading?: boolean
}

/**
 * The form has to be built last: its constructor clones the filters and sets the category switch
 * by whether something is ticked at that moment.
 */
const open = ({ kind = '', ticked = [], isLoading = false }: Shared = {}) => {
  const { model } = startApplication()
  const { categoriesList } = model.spacesFilters
  categoriesList.syncFromApi([{ id: '1' }, { id: '2' }])
  for (const id of ticked) categoriesList.get(id)?.setChecked(true)
  // All categories count as chosen when nothing is ticked and businesses are among the kinds,
  // which is the state that `apply` would have left behind.
  model.spacesList.setFilter(kind, !ticked.length && kind !== 'self_employed')
  categoriesList.setLoading(isLoading)
  return { model, form: new SpacesFiltersForm(model, categoriesList) }
}

const offered = (form: Form): string =>
  [form.showsCategories && 'categories', form.canReset && 'reset', form.canApply && 'apply']
    .filter(Boolean)
    .join()

// 'nobody' can be reset but not applied, since `canApply` refuses the kind 'none' and `canReset`
// lets it through. 'all categories again' is the reverse: with every kind and every category shown
// there is nothing to reset, yet the switch is on while its source is off, which is a change to
// apply.
test.each<[string, Shared, Step[], string]>([
  ['nothing is narrowed', {}, [], ''],
  ['only businesses', {}, [profiles], 'reset,apply'],
  ['only people', {}, [businesses], 'reset,apply'],
  ['nobody', {}, [profiles, businesses], 'reset'],
  ['some categories, none yet', {}, [allCategories], 'categories'],
  ['one category', {}, [allCategories, tick('1')], 'categories,reset,apply'],
  ['a category taken back', {}, [allCategories, tick('1'), tick('1')], 'categories'],
  ['as it was narrowed before', { ticked: ['1'] }, [], 'categories'],
  ['another category', { ticked: ['1'] }, [tick('1'), tick('2')], 'categories,reset,apply'],
  ['all categories again', { ticked: ['1'] }, [allCategories], 'apply'],
  ['everything again', { ticked: ['1'], kind: 'community' }, [reset], 'apply'],
  ['only businesses, as before', { kind: 'community' }, [], ''],
  ['only people, as before', { kind: 'self_employed' }, [], ''],
  ['while the categories load', { ticked: ['1'], isLoading: true }, [businesses], ''],
])('%s', (_, shared, steps, expected) => {
  const { form } = open(shared)
  for (const step of steps) step(form)
  expect(offered(form)).toBe(expected)
})

// For 'only people' the ticked '1' is gone afterwards: without businesses the categories are not
// shown, and `apply` then clears the ticks before it hands the kind over.
test.each<[string, Shared, Step[], SpaceGroupType, boolean, string[]]>([
  ['a category', {}, [allCategories, tick('2')], '', false, ['2']],
  ['a category of businesses', {}, [profiles, allCategories, tick('2')], 'community', false, ['2']],
  ['all categories again', { ticked: ['1'] }, [allCategories], '', true, []],
  ['only people', { ticked: ['1'] }, [businesses], 'self_employed', false, []],
  ['everything', { ticked: ['1'], kind: 'community' }, [reset], '', true, []],
])('applied: %s', (_, shared, steps, kind, areAll, ticked) => {
  const { model, form } = open(shared)
  const { spacesFilters: filters, spacesList } = model
  const before = JSON.stringify(spacesList.params)
  for (const step of steps) step(form)
  expect(JSON.stringify(spacesList.params)).toBe(before)
  form.apply()
  expect([filters.filter, filters.categoryFilterIsActive, filters.categoriesList.checkedIds]).toEqual([
    kind,
    areAll,
    ticked,
  ])
  // A form opened after applying starts from the new state, so it offers neither reset nor apply.
  expect(offered(new SpacesFiltersForm(model, filters.categoriesList))).toBe(
    ticked.length ? 'categories' : '',
  )
})

test('the feed is narrowed by kinds alone, and never to nothing', () => {
  const { model } = startApplication()
  model.newsFilters.setFilter('community')
  const form = new NewsFiltersForm(model)
  expect(form.canApply).toBe(false)
  // From 'community' this press leaves no kind at all. That differs from the shared filter and
  // still cannot be applied.
  form.filters.onToggleCommunitySwitch()
  expect([form.filters.filter, form.canApply]).toEqual(['none', false])
  form.filters.onToggleProfileSwitch()
  expect([form.canApply, model.newsFilters.filter]).toEqual([true, 'community'])
  form.apply()
  expect([model.newsFilters.filter, model.newsFilters.hasActiveFilter]).toEqual(['self_employed', true])
})
