/*
 * Describes the chats that belong to spaces and to requests, one builder for each kind. Each takes
 * its ids from the record it is given and looks up related spaces or brands in the state for names
 * and pictures. The builders store nothing themselves; they return a NewChat for the caller to
 * use.
 */
import { administratorsOf, type NewChat, supportOf } from './chats.ts'
import {
  type AdminsChannel,
  type BrandRequest,
  find,
  type Membership,
  type Space,
  type State,
} from './state.ts'

/** Beside the main conversation of a space. */
export const chatOfSpace = ({ id, name, user_id = '', getstream_chat_id = '' }: Space): NewChat => ({
  id: getstream_chat_id,
  type: 'main_space',
  author: user_id,
  moderators: [],
  data: { name, space_id: id },
})

/** The chat of each kind of request: who takes part, and what the application reads of it. */
export const chatOfMembership = (state: State, membership: Membership): NewChat => {
  // If the space is not found, name and image are undefined, while the ids still come from the
  // membership.
  const space = find(state, 'spaces', membership.space_id)
  return {
    id: membership.getstream_chat_id ?? '',
    type: 'membership',
    author: membership.user_id,
    moderators: administratorsOf(state, membership.space_id),
    data: {
      name: space?.name,
      image: space?.avatar,
      space_id: membership.space_id,
      space_membership: { id: membership.id },
    },
  }
}

/**
 * The author is passed in by the caller, and the moderators come from support, not from the
 * administrators of the space.
 */
export const chatOfBrandRequest = (state: State, request: BrandRequest, author: string): NewChat => ({
  id: request.getstream_chat_id,
  type: 'brand_request',
  author,
  moderators: supportOf(state),
  data: {
    name: find(state, 'spaces', request.space_id)?.name,
    space_id: request.space_id,
    brand_request_id: request.id,
  },
})

/**
 * Two spaces meet here: the one that asks, and the one behind the brand. The brand's
 * administrators moderate and its avatar is the cover, but space_id names the asking space. Mixing
 * them up would put the wrong people in charge of the chat.
 */
export const chatOfAmbassadorRequest = (state: State, request: BrandRequest, author: string): NewChat => {
  const asking = find(state, 'spaces', request.space_id)
  const brand = find(state, 'brands', request.brand_id)
  // Goes through the brand, so a missing brand also leaves this space, and with it the cover,
  // undefined.
  const space = find(state, 'spaces', brand?.space_id)
  return {
    id: request.getstream_chat_id,
    type: 'brand_ambassador_request',
    author,
    moderators: administratorsOf(state, brand?.space_id),
    data: {
      name: brand?.short_name,
      space_id: request.space_id,
      brand_ambassador_request_id: request.id,
      brand_name: brand?.short_name,
      request_space_type: asking?.type,
      request_space_name: asking?.name,
      space_cover: space?.avatar,
    },
  }
}

/**
 * The channel's own id serves both as the chat's id and as channel_id in its data.
 */
export const chatOfAdministrators = (state: State, channel: AdminsChannel): NewChat => {
  const space = find(state, 'spaces', channel.space_id)
  return {
    id: channel.id,
    type: 'space_admins',
    author: channel.user_id,
    moderators: administratorsOf(state, channel.space_id),
    data: {
      name: space?.name,
      space_id: channel.space_id,
      space_name: space?.name,
      space_cover: space?.avatar,
      channel_id: channel.id,
    },
  }
}
