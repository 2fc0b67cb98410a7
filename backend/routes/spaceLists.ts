/*
 * Answers the lists of spaces: those around a position, the most followed, the user's own and
 * those found by words. `nearby` does the filtering and sorting for the paged list and for the
 * interesting spaces around the user. Everything here only reads the state, and the sorting works
 * on copies.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { type Answer, data, page } from '../http/answers.ts'
import { pageOf } from '../http/paging.ts'
import { type Ask, forUsers, type UserAsk } from '../http/router.ts'
import { find, type Space, type State, type User } from '../state.ts'
import { distance, pointOf } from '../town/geo.ts'
import { isFavorite, isPresent, isShownOnMap, membershipIn, shortSpaceOf, spaceOf } from '../views/spaces.ts'

const matches = (state: State, words: string) => {
  const sought = words.trim().toLowerCase().replace(/^@/, '')
  return (space: Space) =>
    [
      space.name,
      space.alias,
      space.profession,
      ...(space.brand_ids ?? []).map(id => find(state, 'brands', id)?.short_name),
    ].some(text => text?.toLowerCase().includes(sought))
}

/**
 * `2,3` gives two ids. An absent parameter gives an empty list, which the callers take as no
 * filter; without the last step it would hold one empty id and match nothing.
 */
const idsIn = (query: URLSearchParams, name: string) => (query.get(name) ?? '').split(',').filter(Boolean)

/** The spaces around a position that pass the filters of the list and of the map, nearest first. */
const nearby = ({ state, query }: Ask) => {
  const from = pointOf(query.get('lat'), query.get('lng'))
  // An absent radius becomes 0 and an unreadable one NaN. Both are falsy, so the radius filter
  // lets everything through.
  const [type, words, radius] = [query.get('type'), query.get('query'), Number(query.get('radius'))]
  const [brands, categories] = [idsIn(query, 'brand_ids'), idsIn(query, 'category_ids')]
  // `away` is put on copies, so the stored spaces do not gain it. Without a position it is 0
  // throughout, and the sort then keeps the stored order.
  return state.spaces
    .filter(isShownOnMap)
    .map(space => ({
      ...space,
      away: from ? distance(from, { lat: space.lat ?? 0, lng: space.lng ?? 0 }) : 0,
    }))
    .filter(space => !type || space.type === type)
    .filter(space => !radius || space.away <= radius)
    .filter(space => !words || matches(state, words)(space))
    .filter(space => !brands.length || space.brand_ids?.some(id => brands.includes(id)))
    .filter(space => !categories.length || space.categories?.some(({ id }) => categories.includes(id)))
    .sort((a, b) => a.away - b.away)
}

const popularity = (state: State, { id }: Space) =>
  state.follows.filter(({ space_id }) => space_id === id).length

/** The most followed spaces of one kind. */
const interesting = ({ state, query, user }: UserAsk, spaces: Space[], count: number): Answer => {
  const from = pointOf(query.get('lat'), query.get('lng'))
  // The filter makes a new array, so sorting does not reorder `state.spaces`. The sort is stable:
  // among equally followed spaces from `nearby`, the nearest stays first.
  const best = spaces
    .filter(({ type }) => !query.get('type') || type === query.get('type'))
    .sort((a, b) => popularity(state, b) - popularity(state, a))
    .slice(0, count)
  return data(best.map(space => spaceOf(state, space, user, from)))
}

const section = (state: State, user: User, name: string | null) => (space: Space) => {
  // A favourite counts even without a membership, so this is decided before the role is looked at.
  if (name === 'favorite') return isFavorite(state, space, user)
  const { role, status } = membershipIn(state, space.id, user) ?? {}
  // Without a name any accepted membership will do; with one, the role has to be the same, as in
  // `admin`.
  return status === 'accepted' && (!name || role === name)
}

/** A space that was blocked stays among one's own, so that one learns of it. */
const ownSpaces = ({ state, user }: UserAsk, name: string | null): Answer => {
  const spaces = state.spaces.filter(space => !space.deleted).filter(section(state, user, name))
  return data(spaces.map(space => spaceOf(state, space, user)))
}

const search = ({ state, query, user }: UserAsk): Answer => {
  const words = query.get('query') ?? ''
  // Blank words would be contained in every name, so they find nothing instead of everything.
  const found = words.trim() ? state.spaces.filter(isPresent).filter(matches(state, words)) : []
  // Measured from the position stored with the user, as the search takes none from the query.
  const from = pointOf(user.lat, user.lng)
  return data(
    found
      .map((space): Wire.Space => ({ ...shortSpaceOf(state, space, from), alias: space.alias }))
      .slice(0, 100),
  )
}

/**
 * The two interesting lists differ in their source: `around_me` obeys all filters of the query,
 * radius included, and keeps 30, while `world` starts from every space shown on the map, heeds
 * only the type and keeps 50.
 */
export const spaceListRoutes = [
  ...forUsers('/core/api/v1', {
    'GET /spaces': ask => {
      const { state, query } = ask
      const { items, cursor } = pageOf(nearby(ask), Number(query.get('limit')), query.get('after'))
      // Read again here because the items only carry `away`, while `shortSpaceOf` wants the
      // position itself.
      const from = pointOf(query.get('lat'), query.get('lng'))
      return page({ items: items.map(space => shortSpaceOf(state, space, from)), cursor })
    },
    'GET /users/me/spaces': ask => ownSpaces(ask, null),
    'GET /users/spaces': ask => ownSpaces(ask, ask.query.get('section')),
  }),
  ...forUsers('/core/api/v2', {
    'GET /spaces/search': search,
    'GET /spaces/around_me/interesting': ask => interesting(ask, nearby(ask), 30),
    'GET /spaces/world/interesting': ask => interesting(ask, ask.state.spaces.filter(isShownOnMap), 50),
  }),
]
