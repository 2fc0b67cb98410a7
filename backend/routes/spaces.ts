/*
 * Creates, shows, changes and deletes spaces and keeps the users' favourites. `create` and
 * `update` both check the request first and then let `fill` copy the form into the space, so a
 * refused alias or a missing right changes nothing. Deleting only marks the space, which is why
 * `spaceNamed` still finds it and `checkCharge` has to turn changes away.
 */
import { SpaceType } from '../../src/api/records/enumerations.ts'
import { oneOf } from '../../src/api/records/shape.ts'
import { type Answer, data, forbidden, invalid, notFound, nothing } from '../http/answers.ts'
import type { Form } from '../http/body.ts'
import { type Ask, forClients, forUsers, type UserAsk } from '../http/router.ts'
import { find, type Space, type State, type User } from '../state.ts'
import { pointOf } from '../town/geo.ts'
import { isAdmin, membershipIn, spaceOf } from '../views/spaces.ts'

export const spaceNamed = ({ state, params }: Ask): Space => {
  const space = find(state, 'spaces', params.id)
  if (!space) throw notFound()
  return space
}

/** Only those in charge change a space, and nobody changes one that is deleted. */
export const checkCharge = (state: State, id = '', user: User): void => {
  // Comes before the question of rights, so that everybody gets 404 for a deleted space, not 403.
  if (find(state, 'spaces', id)?.deleted) throw notFound()
  if (!isAdmin(state, id, user)) throw forbidden()
}

const checkAlias = (state: State, alias: string | undefined, own?: Space) => {
  // The space's own alias is no conflict, so a form may repeat it. Deleted spaces give their alias
  // free again.
  const taken = state.spaces.some(
    space => space !== own && !space.deleted && space.alias?.toLowerCase() === alias?.toLowerCase(),
  )
  // Without an alias, `taken` is also true as soon as another space has none, since undefined
  // equals undefined. The first condition is what lets such forms pass.
  if (alias && taken) throw invalid({ alias: 'has already been taken' })
}

const texts = ['name', 'profession', 'description', 'status', 'website', 'address', 'alias'] as const

const kindIn = (form: Form) => oneOf(SpaceType)(form.text('space[type]'))

/** Takes over what a form says of a space; what it leaves out stays. */
const fill = ({ backend, form }: { backend: Ask['backend']; form: Form }, space: Space): void => {
  // `??` falls back to the old value only when the form does not name the field.
  for (const member of texts) space[member] = form.text(`space[${member}]`) ?? space[member]
  space.type = kindIn(form) ?? space.type
  const position = pointOf(form.text('space[lat]'), form.text('space[lng]'))
  // Latitude and longitude are replaced together or not at all.
  if (position) Object.assign(space, position)
  for (const picture of ['cover', 'avatar'] as const) {
    const file = form.file(`space[${picture}]`)
    if (file) space[picture] = backend.keep(file)
  }
  const categories = form.rows('space[space_categories]')
  // The rows replace the whole list, and a form without rows leaves it alone. A row with only
  // `category_id` 1 becomes id 1 with `primary` false; a row without an id is dropped.
  if (categories.length)
    space.categories = categories.flatMap(({ category_id, primary }) =>
      category_id ? { id: category_id, primary: primary === 'true' } : [],
    )
}

const create = (ask: UserAsk): Answer => {
  const { backend, state, form, user } = ask
  // A new space needs a name and a known type. `update` does not ask for them because `fill` keeps
  // the old ones.
  if (!form.text('space[name]')?.trim()) throw invalid({ name: "can't be blank" })
  if (!kindIn(form)) throw invalid({ type: 'is invalid' })
  checkAlias(state, form.text('space[alias]'))
  const id = backend.newId()
  // Any access type other than `verified` becomes public. The name and type are still missing here
  // and come from `fill`.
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
  // The founder's membership is what makes them the owner: deleting the space depends on this role
  // and not on `user_id`.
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
  const space = spaceNamed(ask)
  checkCharge(state, space.id, user)
  checkAlias(state, form.text('space[alias]'), space)
  fill(ask, space)
  space.is_public = form.flag('space[is_public]') ?? space.is_public
  // Undefined when the form does not speak of visibility; then both the switch and its end stay as
  // they are.
  const enabled = form.flag('space[enabled]')
  if (enabled !== undefined) {
    space.enabled = enabled
    // A change of visibility that names no end has none.
    space.enabled_until = undefined
  }
  // Has to follow the reset above, so that an end named in the same form survives it. Switching on
  // with an end keeps that end; switching on without one leaves the space visible with no limit.
  space.enabled_until = form.text('space[enabled_until]') || space.enabled_until
  return data(spaceOf(state, space, user))
}

/** What points to a space goes with it. The space itself stays, marked, for those who still have its address. */
export const removeSpace = (state: State, space: Space): void => {
  const isOther = ({ space_id }: { space_id: string }) => space_id !== space.id
  space.deleted = true
  state.memberships = state.memberships.filter(isOther)
  state.favorites = state.favorites.filter(isOther)
  // Follows go in both directions: those of this space and those it made itself, so other spaces
  // lose a follower too.
  state.follows = state.follows.filter(follow => isOther(follow) && follow.follower_space_id !== space.id)
  // Advertisements are archived and stay in the list, unlike memberships, favourites and follows.
  for (const ad of state.ads) if (ad.spaceId === space.id) ad.archived = true
}

export const spaceRoutes = [
  ...forUsers('/core/api/v1', {
    'POST /spaces': create,
    'GET /spaces/:id': ask =>
      data(spaceOf(ask.state, spaceNamed(ask), ask.user, pointOf(ask.user.lat, ask.user.lng))),
    'PATCH /spaces/:id': update,
    'DELETE /spaces/:id': ask => {
      const space = spaceNamed(ask)
      // Stricter than `checkCharge`: an admin may change the space, but only its owner may delete
      // it.
      if (membershipIn(ask.state, space.id, ask.user)?.role !== 'owner') throw forbidden()
      removeSpace(ask.state, space)
      return nothing()
    },
    'PUT /spaces/:id/favorite': ask => {
      const entry = { space_id: spaceNamed(ask).id, user_id: ask.user.id }
      const { favorites } = ask.state
      // Keeps one entry per user and space, so repeating the request changes nothing.
      const known = favorites.some(
        ({ space_id, user_id }) => space_id === entry.space_id && user_id === entry.user_id,
      )
      if (!known) favorites.push(entry)
      return nothing()
    },
    'DELETE /spaces/:id/favorite': ({ state, params, user }) => {
      // Does not look the space up, so taking back a favourite that was never set also succeeds.
      state.favorites = state.favorites.filter(
        ({ space_id, user_id }) => space_id !== params.id || user_id !== user.id,
      )
      return nothing()
    },
  }),
  ...forClients('/core/api/v1', {
    'GET /public/spaces/:id': ask => data(spaceOf(ask.state, spaceNamed(ask), ask.user)),
  }),
]
