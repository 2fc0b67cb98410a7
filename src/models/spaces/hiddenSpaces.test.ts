import { expect, test } from 'vitest'
import type { Application } from '../../core/Application'
import { startApplication } from '../../core/applicationForTests'
import type { Root } from '../../core/Root'
import { EntityList } from '../EntityList'

/** Every list that stands in the root or in one of its stores, by its name. */
const listsOf = (model: Root): [name: string, list: EntityList<never, never>][] =>
  Object.entries(model).flatMap(([name, store]) =>
    [[name, store], ...Object.entries(store ?? {}).map(([part, value]) => [`${name}.${part}`, value])].filter(
      (entry): entry is [string, EntityList<never, never>] => entry[1] instanceof EntityList,
    ),
  )

/** What screens show of a list: some leave out more than `list` does. */
const isShown = (list: object): boolean => {
  const { list: all, newsList, unviewed } = list as Record<string, unknown[] | undefined>
  return (unviewed ?? newsList ?? all ?? []).length > 0
}

/** These tell of other things, or of what has become of the space. */
const unconcerned = [
  'complaints',
  'profile.interestGroups',
  'spaces',
  'spacesFilters.brandsList',
  'spacesFilters.categoriesList',
  'transactionsList',
]

test.each<[string, (app: Application) => unknown]>([
  ['deleted', app => app.deleteSpace({ id: '5' })],
  ['found to be deleted', app => app.loadSpacePage(app.model.spacePages.open('5'))],
  ['blocked', ({ model }) => model.complaints.addFromApi({ id: 'c', is_author: true, space: { id: '5' } })],
])('no list shows a space that is %s, nor what comes from it', async (_name, hide) => {
  const { app, model } = startApplication({
    deleteSpace: undefined,
    getSpace: { id: '5', deleted: true },
    getSpaceNews: [{ id: '5', space: { id: '5' } }],
  })
  const lists = listsOf(model).filter(([name]) => !unconcerned.includes(name))
  // It reads as a space, a post, a story, a request or an advertisement.
  const record = { id: '5', spaceId: '5', space: { id: '5' } }
  for (const [, list] of lists) list.addFromApi(record as never)
  const { mapController: map } = model
  map.filteredList.records.set('5', record)
  map.directionCtrl.setSelectedSpace(model.spaces.open('5'))
  map.setSpacesFromCluster(['5'])
  const shown = () => [
    ...lists.flatMap(([name, list]) => (isShown(list) ? name : [])),
    ...map.spacesList.map(() => 'marker'),
    ...map.clusterSpaces.map(() => 'cluster'),
    ...(map.selectedSpaceId ? ['selection'] : []),
  ]
  expect(shown()).toEqual([...lists.map(([name]) => name), 'marker', 'cluster', 'selection'])
  await hide(app)
  expect(shown()).toEqual([])
})
