import type * as Wire from '../../src/api/records/index.ts'
import { type Answer, data, forbidden, invalid, notFound, nothing, page } from '../http/answers.ts'
import type { Form } from '../http/body.ts'
import { pageOf } from '../http/paging.ts'
import { type Ask, forClients, forUsers, type UserAsk } from '../http/router.ts'
import { find, type Space, type State, type User } from '../state.ts'
import { distance, pointOf } from '../town/geo.ts'
import {
  isAdmin,
  isFavorite,
  isPresent,
  isShownOnMap,
  membershipIn,
  shortSpaceOf,
  spaceOf,
} from '../views/spaces.ts'

const spaceNamed = ({ state, params }: Ask): Space => {
  const space = find(state, 'spaces', params.id)
  if (!space) throw notFound()
  return space
}

/** The space that the path names, when the user may change it. */
const managedSpace = (ask: UserAsk): Space => {
  const space = spaceNamed(ask)
  if (!isAdmin(ask.state, space.id, ask.user)) throw forbidden()
  return space
}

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

const idsIn = (query: URLSearchParams, name: string) => (query.get(name) ?? '').split(',').filter(Boolean)

/** The spaces around a position that pass the filters of the list and of the map, nearest first. */
const nearby = ({ state, query }: Ask) => {
  const from = pointOf(query.get('lat'), query.get('lng'))
  const [type, words, radius] = [query.get('type'), query.get('query'), Number(query.get('radius'))]
  const [brands, categories] = [idsIn(query, 'brand_ids'), idsIn(query, 'category_ids')]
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
  const best = spaces
    .filter(({ type }) => !query.get('type') || type === query.get('type'))
    .sort((a, b) => popularity(state, b) - popularity(state, a))
    .slice(0, count)
  return data(best.map(space => spaceOf(state, space, user, from)))
}

const section = (state: State, user: User, name: string | null) => (space: Space) => {
  if (name === 'favorite') return isFavorite(state, space, user)
  const { role, status } = membershipIn(state, space.id, user) ?? {}
  return status === 'accepted' && (!name || role === name)
}

/** A space that was blocked stays among one's own, so that one learns of it. */
const ownSpaces = ({ state, user }: UserAsk, name: string | null): Answer => {
  const spaces = state.spaces.filter(space => !space.deleted).filter(section(state, user, name))
  return data(spaces.map(space => spaceOf(state, space, user)))
}

const checkAlias = (state: State, alias: string | undefined, own?: Space) => {
  const taken = state.spaces.some(
    space => space !== own && !space.deleted && space.alias?.toLowerCase() === alias?.toLowerCase(),
  )
  if (alias && taken) throw invalid({ alias: 'has already been taken' })
}

const texts = ['name', 'profession', 'description', 'status', 'website', 'address', 'alias'] as const

/** Takes over what a form says of a space; what it leaves out stays. */
const fill = ({ backend, form }: { backend: Ask['backend']; form: Form }, space: Space): void => {
  for (const member of texts) space[member] = form.text(`space[${member}]`) ?? space[member]
  space.type = (form.text('space[type]') as Space['type']) ?? space.type
  const position = pointOf(form.text('space[lat]'), form.text('space[lng]'))
  if (position) Object.assign(space, position)
  for (const picture of ['cover', 'avatar'] as const) {
    const file = form.file(`space[${picture}]`)
    if (file) space[picture] = backend.keep(file)
  }
  const categories = form.rows('space[space_categories]')
  if (categories.length)
    space.categories = categories.flatMap(({ category_id, primary }) =>
      category_id ? { id: category_id, primary: primary === 'true' } : [],
    )
}

const create = (ask: UserAsk): Answer => {
  const { backend, state, form, user } = ask
  const [name, type] = [form.text('space[name]'), form.text('space[type]')]
  if (!name?.trim()) throw invalid({ name: "can't be blank" })
  if (type !== 'community' && type !== 'self_employed') throw invalid({ type: 'is invalid' })
  checkAlias(state, form.text('space[alias]'))
  const id = backend.newId()
  const space: Space = {
    id,
    user_id: user.id,
    access_type: form.text('space[access_type]') === 'verified' ? 'verified' : 'public',
    enabled: form.flag('space[enabled]') ?? false,
    is_public: true,
    getstream_chat_id: `space-${id}`,
    brand_ids: form.texts('space[brand_ids][]'),
  }
  fill(ask, space)
  state.spaces.push(space)
  state.memberships.push({
    id: backend.newId(),
    space_id: id,
    user_id: user.id,
    role: 'owner',
    status: 'accepted',
  })
  // Every space has the three tabs, also when a form leaves some to later requests.
  for (const type of ['contacts', 'posts', 'work_schedule'] as const)
    state.tabs.push({ id: backend.newId(), type, visible: true, space_id: id })
  return data(spaceOf(state, space, user))
}

const update = (ask: UserAsk): Answer => {
  const { state, form, user } = ask
  const space = managedSpace(ask)
  checkAlias(state, form.text('space[alias]'), space)
  fill(ask, space)
  space.is_public = form.flag('space[is_public]') ?? space.is_public
  const enabled = form.flag('space[enabled]')
  if (enabled !== undefined) {
    space.enabled = enabled
    // A change of visibility that names no end has none.
    space.enabled_until = undefined
  }
  space.enabled_until = form.text('space[enabled_until]') || space.enabled_until
  return data(spaceOf(state, space, user))
}

const search = ({ state, query, user }: UserAsk): Answer => {
  const words = query.get('query') ?? ''
  const found = words.trim() ? state.spaces.filter(isPresent).filter(matches(state, words)) : []
  const from = pointOf(user.lat, user.lng)
  return data(
    found
      .map((space): Wire.Space => ({ ...shortSpaceOf(state, space, from), alias: space.alias }))
      .slice(0, 100),
  )
}

export const spaceRoutes = [
  ...forUsers('/core/api/v1', {
    'GET /spaces': ask => {
      const { state, query } = ask
      const { items, cursor } = pageOf(nearby(ask), Number(query.get('limit')), query.get('after'))
      const from = pointOf(query.get('lat'), query.get('lng'))
      return page({ items: items.map(space => shortSpaceOf(state, space, from)), cursor })
    },
    'POST /spaces': create,
    'GET /spaces/:id': ask =>
      data(spaceOf(ask.state, spaceNamed(ask), ask.user, pointOf(ask.user.lat, ask.user.lng))),
    'PATCH /spaces/:id': update,
    'DELETE /spaces/:id': ask => {
      const space = spaceNamed(ask)
      if (membershipIn(ask.state, space.id, ask.user)?.role !== 'owner') throw forbidden()
      space.deleted = true
      return nothing()
    },
    'PUT /spaces/:id/favorite': ask => {
      const entry = { space_id: spaceNamed(ask).id, user_id: ask.user.id }
      const { favorites } = ask.state
      const known = favorites.some(
        ({ space_id, user_id }) => space_id === entry.space_id && user_id === entry.user_id,
      )
      if (!known) favorites.push(entry)
      return nothing()
    },
    'DELETE /spaces/:id/favorite': ({ state, params, user }) => {
      state.favorites = state.favorites.filter(
        ({ space_id, user_id }) => space_id !== params.id || user_id !== user.id,
      )
      return nothing()
    },
    'GET /users/me/spaces': ask => ownSpaces(ask, null),
    'GET /users/spaces': ask => ownSpaces(ask, ask.query.get('section')),
  }),
  ...forUsers('/core/api/v2', {
    'GET /spaces/search': search,
    'GET /spaces/around_me/interesting': ask => interesting(ask, nearby(ask), 30),
    'GET /spaces/world/interesting': ask => interesting(ask, ask.state.spaces.filter(isShownOnMap), 50),
  }),
  ...forClients('/core/api/v1', {
    'GET /public/spaces/:id': ask => data(spaceOf(ask.state, spaceNamed(ask), ask.user)),
  }),
]
