/*
 * Covers the lists of spaces as the user sees them, grouped by role, searched and cut to a row,
 * and the store behind them as it is saved and loaded again. Every test begins with `start`, which
 * makes '5' the user's own page. That id is therefore the one the lists leave out and the one the
 * saved store keeps in any case.
 */
import { expect, test } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { startApplication } from '../../core/applicationForTests'
import { Space } from './Space'

const ids = (spaces: readonly Space[]) => spaces.map(({ id }) => id).join()
const role = (name: 'owner' | 'admin' | 'member') => ({ membership: { id: 'm', role: name } })

const start = () => {
  const { model } = startApplication()
  model.profile.setFromApi({ id: 'u', profile_space_id: '5' })
  return model
}

test("the user's spaces stand under their roles, without the user's own page", () => {
  const { mySpacesList, profile } = start()
  const records: Wire.Space[] = [
    { id: '5', type: 'self_employed', ...role('owner') },
    { id: '9', name: 'Bakery', ...role('owner') },
    { id: '100', name: 'Mill', ...role('admin') },
    {
      id: '10',
      name: 'Harbour',
      ...role('owner'),
      brands: [{ id: 'b', short_name: 'BAKERS', space_id: '9' }],
    },
    { id: '7', name: 'Runners' },
    { id: '8', name: 'Closed', is_banned: true, ...role('owner') },
  ]
  for (const record of records) mySpacesList.addFromApi(record)
  const { ownerSpaces, adminSpaces, memberSpaces } = mySpacesList
  // '7' came without a membership and lands among the members, because that group is whatever is
  // neither owned nor administered.
  expect([ownerSpaces, adminSpaces, memberSpaces].map(ids)).toEqual(['9,10,8', '100', '7'])
  // The profile holds no space yet, so there is nothing to put in front. Once '5' is set it leads
  // the row, and once it is deleted it drops out again.
  expect(ids(mySpacesList.ownerSpacesWithProfile)).toBe('9,10,8')
  profile.setSpace(new Space(records[0]))
  expect(ids(mySpacesList.ownerSpacesWithProfile)).toBe('5,9,10,8')
  profile.space?.setDeleted()
  expect(ids(mySpacesList.ownerSpacesWithProfile)).toBe('9,10,8')

  mySpacesList.searchField.setValue(' baKe')
  // '9' matches by its name and '10' by the short name of its brand, whatever the case and the
  // blank in front.
  expect(ids(mySpacesList.listFiltered)).toBe('9,10')
  mySpacesList.searchField.setValue('  ')
  expect(mySpacesList.listFiltered).toHaveLength(5)
  mySpacesList.searchField.setValue('zoo')
  expect(mySpacesList.nothingFound).toBe(true)
})

test('a row of the highest ranked spaces has twenty, whoever is left out', () => {
  const { topSpacesList, complaints } = start()
  for (let id = 1; id <= 25; id++)
    topSpacesList.addFromApi({ id: `${id}`, type: id === 5 ? 'self_employed' : 'community' })
  complaints.addFromApi({ id: 'c', is_author: true, space: { id: '6' } })
  // Of 25 records '5' is the user's page and '6' is hidden by the complaint, which leaves 23. The
  // row is cut after that, so it still has 20, and its fourth to sixth places hold 4, 7 and 8.
  expect([
    topSpacesList.list.length,
    topSpacesList.first20.length,
    ids(topSpacesList.first20.slice(3, 6)),
  ]).toEqual([23, 20, '4,7,8'])
})

test('only people outlive the process, as little of them as a page needs to open', () => {
  const { spaces } = start()
  spaces.addFromApi({ id: '7', type: 'community', name: 'Bakery' })
  spaces.addFromApi({
    id: '5',
    type: 'self_employed',
    name: 'Emma',
    lat: 60,
    lng: 24,
    distance: 300,
    user_id: 'u',
    profession: 'baker',
    access_type: 'public',
    brands: [{ id: 'b' }],
    ...role('admin'),
  })
  const saved = JSON.stringify(spaces.serialize())
  // The business is missing, and the role, the user id, the distance and the brands are not
  // carried over.
  expect(saved).toBe(
    '[{"id":"5","name":"Emma","type":"self_employed","description":"","address":"","access_type":"public",' +
      '"cover":"","avatar":"","brands":[],"distance":0,"lat":60,"lng":24,"profession":"baker"}]',
  )
  const restored = start().spaces
  restored.load(JSON.parse(saved))
  expect(restored.get('5')).toMatchObject({ name: 'Emma', userId: '', membership: { role: undefined } })
  // Saving what was loaded gives the same text, so nothing more is lost from one start to the
  // next.
  expect(JSON.stringify(restored.serialize())).toBe(saved)
})

test('of everybody who was listed, the user and the latest fifty outlive the process', () => {
  const people = Array.from({ length: 80 }, (_, at) => ({ id: `${at}`, type: 'self_employed' as const }))
  // The last fifty of 80 are '30' to '79'. '5' is not among them and is kept as the user's own,
  // which makes 51.
  const kept = ['5', ...people.slice(-50).map(({ id }) => id)]
  const { spaces } = start()
  for (const person of people) spaces.addFromApi(person)
  spaces.addFromApi({ id: 'c', type: 'community' })
  expect(spaces.serialize().map(({ id }) => id)).toEqual(kept)

  const restored = start().spaces
  // Loading cuts an overlong record in the same way as saving.
  restored.load(people)
  expect(restored.ids).toEqual(kept)
})
