/*
 * Handles the requests by which a space becomes a brand or the ambassador of one, and the chats
 * that go with them. A request starts as new and gets a chat; one decision accepts or rejects it
 * and freezes that chat, and acceptance also writes the brand's id into the space. The chats
 * between a user and a space's administrators are opened and frozen here too. Requests and
 * channels live in the shared state, while their chats are changed through the chat helpers, so
 * both sides have to be kept in step.
 */
import { record, text } from '../../src/api/records/shape.ts'
import { changeChat, freezeChat, openChat } from '../chats.ts'
import { data, forbidden, invalid, notFound } from '../http/answers.ts'
import { forUsers, type UserAsk } from '../http/router.ts'
import { chatOfAdministrators, chatOfAmbassadorRequest, chatOfBrandRequest } from '../requestChats.ts'
import { type BrandRequest, find } from '../state.ts'
import { isAdmin } from '../views/spaces.ts'

const Ambassador = record({ brand_ambassador_requests: record({ brand_id: text, space_id: text }) })
const Channel = record({ channel: record({ type: text, space_id: text }) })

const requestIn = ({ state, params }: UserAsk, collection: 'brand_requests' | 'ambassador_requests') => {
  const request = find(state, collection, params.id)
  if (!request) throw notFound()
  return request
}

/** Of two who decide at the same time the first one does. Then the chat is closed. */
const decide = (
  { backend }: UserAsk,
  request: BrandRequest,
  status: BrandRequest['status'],
): BrandRequest => {
  // This throws before anything changes, so the steps that callers take after a decision, such as
  // adding a brand, cannot run twice for one request.
  if (request.status !== 'new') throw invalid({ status: 'has already been decided' })
  request.status = status
  freezeChat(backend, request.getstream_chat_id)
  return request
}

/** Support decides who becomes a brand. */
const decideBrand = (ask: UserAsk, status: BrandRequest['status']): BrandRequest => {
  const request = requestIn(ask, 'brand_requests')
  // An unknown request answers not found even to those who may not decide.
  if (!ask.user.is_support) throw forbidden()
  return decide(ask, request, status)
}

/** The brand's own space decides who represents it. */
const decideAmbassador = (ask: UserAsk, status: BrandRequest['status']): BrandRequest => {
  const request = requestIn(ask, 'ambassador_requests')
  const brand = find(ask.state, 'brands', request.brand_id)
  // Support may decide here as well, without being an administrator of the brand's space.
  if (!ask.user.is_support && !isAdmin(ask.state, brand?.space_id ?? '', ask.user)) throw forbidden()
  return decide(ask, request, status)
}

const addBrand = ({ state }: UserAsk, spaceId: string, brandId: string): void => {
  const space = find(state, 'spaces', spaceId)
  // The Set keeps an id from being listed twice. A space that is gone is passed over in silence,
  // and the decision still stands.
  if (space) space.brand_ids = [...new Set([...(space.brand_ids ?? []), brandId])]
}

export const brandRoutes = forUsers('/core/api/v1', {
  'GET /brands': ({ state }) =>
    data(
      state.brands.map(({ id, logo, short_name, space_id }) => {
        // The space may be gone; the brand is then listed without one.
        const space = find(state, 'spaces', space_id)
        return {
          id,
          logo,
          short_name,
          space: space && { id: space.id, name: space.name, avatar: space.avatar },
        }
      }),
    ),

  'POST /spaces/:id/brand_request': ({ backend, state, params, user }) => {
    const space = find(state, 'spaces', params.id)
    if (!space) throw notFound()
    if (!isAdmin(state, space.id, user)) throw forbidden()
    // Asking again while a request is undecided returns that same request and opens no second
    // chat. Decided requests do not count, so a rejected space can ask anew.
    const open = state.brand_requests.find(
      ({ space_id, status }) => space_id === space.id && status === 'new',
    )
    if (open) return data(open)
    const id = backend.newId()
    // The chat is named after the request, so each brand request has a chat of its own, unlike the
    // ambassador requests below.
    const request: BrandRequest = { id, space_id: space.id, status: 'new', getstream_chat_id: `brand-${id}` }
    state.brand_requests.push(request)
    openChat(backend, chatOfBrandRequest(state, request, user.id))
    return data(request)
  },

  'PATCH /brand_requests/:id/accept': ask => {
    // The decision comes first because it holds the checks; no brand is made if it throws.
    const request = decideBrand(ask, 'accepted')
    const space = find(ask.state, 'spaces', request.space_id)
    const id = ask.backend.newId()
    // Name and logo are taken from the space at the moment of acceptance and kept on the brand.
    ask.state.brands.push({ id, short_name: space?.name, logo: space?.avatar, space_id: request.space_id })
    addBrand(ask, request.space_id, id)
    return data(request)
  },
  'POST /brand_requests/:id/reject': ask => data(decideBrand(ask, 'rejected')),

  'POST /brand_ambassador_requests': ({ backend, state, json, user }) => {
    const { brand_id, space_id } = Ambassador(json)?.brand_ambassador_requests ?? {}
    if (!brand_id || !find(state, 'brands', brand_id)) throw invalid({ brand_id: 'does not exist' })
    if (!space_id || !isAdmin(state, space_id, user)) throw forbidden()
    // A new or accepted request blocks the pair of brand and space; only a rejected one leaves
    // room for another try.
    const taken = state.ambassador_requests.some(
      known => known.brand_id === brand_id && known.space_id === space_id && known.status !== 'rejected',
    )
    if (taken) throw invalid({ brand_id: 'has already been taken' })
    // The chat id comes from the pair, not from the request: brand 7 and space 12 always give
    // '7-12'. That is how a second try finds its old chat.
    const request: BrandRequest = {
      id: backend.newId(),
      brand_id,
      space_id,
      status: 'new',
      getstream_chat_id: `${brand_id}-${space_id}`,
    }
    // Whoever was turned down may ask again, in the same chat.
    state.ambassador_requests = state.ambassador_requests.filter(
      known => known.getstream_chat_id !== request.getstream_chat_id,
    )
    // The rejected request with the same chat was dropped just before, so one request remains for
    // each pair.
    state.ambassador_requests.push(request)
    const chat = openChat(backend, chatOfAmbassadorRequest(state, request, user.id))
    // On a second try the chat may still point to the old request and be frozen by the rejection,
    // so it gets the new request's id and is opened again.
    changeChat(backend, chat, { brand_ambassador_request_id: request.id })
    freezeChat(backend, chat.id, false)
    return data(request)
  },

  'PATCH /brand_ambassador_requests/:id/accept': ask => {
    const request = decideAmbassador(ask, 'accepted')
    addBrand(ask, request.space_id, request.brand_id ?? '')
    return data(request)
  },
  'PATCH /brand_ambassador_requests/:id/reject': ask => data(decideAmbassador(ask, 'rejected')),

  /** One chat for each user and space; writing to its administrators again opens the archived one. */
  'POST /getstream_channels': ({ backend, state, json, user }) => {
    const { type, space_id = '' } = Channel(json)?.channel ?? {}
    if (type !== 'space_admins') throw invalid({ type: 'is invalid' })
    if (!find(state, 'spaces', space_id)) throw invalid({ space_id: 'does not exist' })
    const known = state.admins_channels.find(one => one.space_id === space_id && one.user_id === user.id)
    // A known channel keeps its id, and with it its chat; only a fresh one is added to the list.
    const channel = known ?? { id: `admins-${backend.newId()}`, space_id, user_id: user.id, frozen: false }
    // The frozen mark is kept both on the channel and on the chat, so opening and freezing have to
    // change the two together.
    channel.frozen = false
    if (!known) state.admins_channels.push(channel)
    openChat(backend, chatOfAdministrators(state, channel))
    freezeChat(backend, channel.id, false)
    return data({ getstream_channel_id: channel.id })
  },

  'PATCH /getstream_channels/:id/freeze': ({ backend, state, params, user }) => {
    const channel = find(state, 'admins_channels', params.id)
    if (!channel) throw notFound()
    // Either side may close the chat: the user it was opened for or an administrator of the space.
    if (channel.user_id !== user.id && !isAdmin(state, channel.space_id, user)) throw forbidden()
    channel.frozen = true
    freezeChat(backend, channel.id)
    return data({ getstream_channel_id: channel.id })
  },
})
