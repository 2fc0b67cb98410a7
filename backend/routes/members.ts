/*
 * Manages who belongs to a space and which spaces follow it, with the chats that go with it.
 * Joining creates a membership, at once accepted or left in processing with a chat of its own; an
 * administrator's later decision freezes that chat and notifies the applicant. Followers are
 * spaces, not people, and a user may only add or remove their own. Handlers change the shared
 * state directly, so the checks for rights and input come before the writes.
 */
import { SpaceMembershipRole, SpaceMembershipStatus } from '../../src/api/records/enumerations.ts'
import { list, oneOf, record, text } from '../../src/api/records/shape.ts'
import { changeChatMember, freezeChat, openChat } from '../chats.ts'
import { data, forbidden, invalid, notFound, nothing } from '../http/answers.ts'
import { type Ask, forUsers, type UserAsk } from '../http/router.ts'
import { chatOfMembership, chatOfSpace } from '../requestChats.ts'
import { find, type Membership } from '../state.ts'
import { isAdmin, isPresent, membershipIn, membershipOf, ownSpaceIds, subscriberOf } from '../views/spaces.ts'
import { spaceNamed } from './spaces.ts'

const Change = record({
  space_membership: record({ status: oneOf(SpaceMembershipStatus), role: oneOf(SpaceMembershipRole) }),
})
const Followers = record({ follower_space_ids: list(text) })

/** A membership of the space that the path names, when the user decides over its members. */
const managedMembership = ({ state, params, user }: UserAsk): Membership => {
  // Rights are checked against the space in the path before the lookup, so outsiders get the same
  // refusal whether or not the membership exists.
  if (!isAdmin(state, params.id ?? '', user)) throw forbidden()
  const membership = find(state, 'memberships', params.membershipId)
  // Without the space comparison, an administrator of one space could reach a membership of
  // another by its id.
  if (!membership || membership.space_id !== params.id) throw notFound()
  return membership
}

/** A space has one owner: naming another makes an administrator of the former. */
const makeOwner = ({ state }: Ask, membership: Membership): void => {
  const space = find(state, 'spaces', membership.space_id)
  // The new owner's own record is skipped, since its role has been set before this runs.
  for (const other of state.memberships)
    if (other.space_id === membership.space_id && other !== membership && other.role === 'owner')
      other.role = 'admin'
  // The space also names its owner, so both places must change together.
  if (space) space.user_id = membership.user_id
}

const followers = ({ state, json, user }: UserAsk): string[] => {
  const ids = Followers(json)?.follower_space_ids
  const own = ownSpaceIds(state, user)
  if (!ids) throw invalid({ follower_space_ids: "can't be blank" })
  // One foreign id refuses the whole list; an empty list passes and changes nothing.
  if (!ids.every(id => own.includes(id))) throw forbidden()
  return ids
}

export const memberRoutes = forUsers('/core/api/v1', {
  'POST /spaces/:id/membership': ask => {
    const { backend, state, user } = ask
    const space = spaceNamed(ask)
    if (!isPresent(space)) throw forbidden()
    const known = membershipIn(state, space.id, user)
    // Only a verified space makes people wait for a decision.
    const status = space.access_type === 'verified' ? 'processing' : 'accepted'
    // Someone rejected may apply again on the same record; any other known membership is returned
    // as it stands, so repeated requests add no second one.
    if (known?.status === 'rejected') known.status = status
    if (known) return data(membershipOf(state, known))
    const id = backend.newId()
    const membership: Membership = {
      id,
      space_id: space.id,
      user_id: user.id,
      status,
      role: 'member',
      getstream_chat_id: `membership-${id}`,
    }
    state.memberships.push(membership)
    if (status === 'processing') openChat(backend, chatOfMembership(state, membership))
    return data(membershipOf(state, membership))
  },

  'DELETE /spaces/:id/membership': ({ state, params, user }) => {
    const membership = membershipIn(state, params.id ?? '', user)
    if (!membership) throw notFound()
    // The owner has to hand over the role first, otherwise the space would be left without one.
    if (membership.role === 'owner') throw forbidden()
    state.memberships = state.memberships.filter(other => other !== membership)
    return nothing()
  },

  'GET /spaces/:id/memberships': ask => {
    const { state, user } = ask
    const { id } = spaceNamed(ask)
    const all = isAdmin(state, id, user)
    const shown = state.memberships.filter(
      ({ space_id, status }) => space_id === id && (all || status === 'accepted'),
    )
    return data(shown.map(membership => membershipOf(state, membership)))
  },

  'PATCH /spaces/:id/memberships/:membershipId': ask => {
    const { backend, state, json } = ask
    const membership = managedMembership(ask)
    const { status, role } = Change(json)?.space_membership ?? {}
    if (!status && !role) throw invalid({ status: 'is invalid' })
    // A status on its own can be set only while the request is open; sent together with a role it
    // is let through at any time.
    if (!role && membership.status !== 'processing') throw invalid({ status: 'has already been decided' })
    // Must be worked out before the assignment below, after which the two would be equal.
    const isDecision = status !== undefined && status !== membership.status
    // Fields that were not sent are left out, so they can't overwrite stored values with
    // undefined.
    Object.assign(membership, { ...(status && { status }), ...(role && { role }) })
    if (role === 'owner') makeOwner(ask, membership)
    const { user_id, space_id } = membership
    // A change of role alone, or the same status again, neither freezes the chat nor sends a
    // message.
    if (isDecision) {
      freezeChat(backend, membership.getstream_chat_id ?? '')
      backend.channel.send(user_id, 'space_membership_decision', { space_id, status })
    }
    return data(membershipOf(state, membership))
  },

  'DELETE /spaces/:id/memberships/:membershipId': ask => {
    const membership = managedMembership(ask)
    if (membership.role === 'owner') throw forbidden()
    ask.state.memberships = ask.state.memberships.filter(other => other !== membership)
    return nothing()
  },

  /** Requests to join the spaces that the user manages; no others are asked for. */
  'GET /users/me/space_memberships': ({ state, user, query }) =>
    data(
      state.memberships
        .filter(({ space_id }) => isAdmin(state, space_id, user))
        .filter(({ status }) => status === (query.get('status') ?? 'processing'))
        .map(membership => {
          const space = find(state, 'spaces', membership.space_id)
          return {
            ...membershipOf(state, membership),
            space: space && { id: space.id, name: space.name, avatar: space.avatar },
          }
        }),
    ),

  'GET /spaces/:id/followers': ask => {
    const { id } = spaceNamed(ask)
    const ids = ask.state.follows
      .filter(({ space_id }) => space_id === id)
      .map(follow => follow.follower_space_id)
    // Ids whose space can't be found turn into an empty array and vanish in the flattening.
    return data(
      ids
        .flatMap(known => find(ask.state, 'spaces', known) ?? [])
        .map(space => subscriberOf(ask.state, space)),
    )
  },

  'GET /spaces/:id/follows': ask => {
    const { id } = spaceNamed(ask)
    const ids = ask.state.follows
      .filter(follow => follow.follower_space_id === id)
      .map(({ space_id }) => space_id)
    return data(
      ids
        .flatMap(known => find(ask.state, 'spaces', known) ?? [])
        .map(space => subscriberOf(ask.state, space)),
    )
  },

  'PATCH /spaces/:id/follow': ask => {
    const { id } = spaceNamed(ask)
    const { follows } = ask.state
    // The check sees pairs pushed earlier in this loop, so an id repeated in the request is added
    // once.
    for (const follower_space_id of followers(ask))
      if (!follows.some(known => known.space_id === id && known.follower_space_id === follower_space_id))
        follows.push({ space_id: id, follower_space_id })
    return data({})
  },

  'PATCH /spaces/:id/unfollow': ask => {
    const ids = followers(ask)
    // A pair goes only when both sides match: the space in the path and one of the listed
    // followers.
    ask.state.follows = ask.state.follows.filter(
      ({ space_id, follower_space_id }) => space_id !== ask.params.id || !ids.includes(follower_space_id),
    )
    return data({})
  },

  'PATCH /spaces/:id/chat/join': ask => {
    const space = spaceNamed(ask)
    const chat = openChat(ask.backend, chatOfSpace(space))
    if (!chat.members.some(({ user_id }) => user_id === ask.user.id))
      changeChatMember(ask.backend, chat, ask.user.id, true)
    return data({ getstream_chat_id: chat.id })
  },

  'POST /spaces/:id/chats/:chatId/messages': ask => {
    const { state, params, form, user } = ask
    const body = form.text('message[body]') ?? ''
    // Whitespace counts as blank, yet an accepted body is stored untrimmed.
    if (!body.trim()) throw invalid({ body: "can't be blank" })
    state.messages.push({
      user_id: user.id,
      body,
      attachments: [],
      space_id: spaceNamed(ask).id,
      chat_id: params.chatId ?? '',
    })
    return data({ body })
  },
})
