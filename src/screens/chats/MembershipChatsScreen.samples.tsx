/*
 * Draws the screen of requests with either filter and in several states. Each sample is a function
 * made by `filled`: its first call builds the list, selects the filter and fills the stores, and
 * later calls draw with that same list. The stores belong to the application model, so what one
 * sample puts there is not private to it.
 */
import type { ReactNode } from 'react'
import type { Wire } from '../../api/ServerTypes'
import { addChat, connect, talk } from '../../components/chats/sampleChats'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { ChatsFilteredList } from '../../models/chats/ChatsFilteredList'
import type { ChannelFilter } from '../../models/chats/chatKinds'
import { strings } from '../../translations'
import { MembershipChatsScreen } from './MembershipChatsScreen'

const avatar = addressOf(require('../../../backend/media/people/01.jpg'))

/**
 * The id serves for the request and its user, and with a 1 in front for the profile space: request
 * '1' gets the space '11'. The fields of `user` are spread last and so replace the defaults or add
 * to them, as `is_banned` does for Ben.
 */
const request = (
  id: string,
  first_name: string,
  user: Partial<Wire.User4Lists> = {},
): Wire.SpaceJoinRequest => ({
  id,
  role: 'member',
  status: 'processing',
  user: {
    id,
    first_name,
    last_name: 'Lund',
    avatar,
    profile_space: { id: `1${id}`, profession: 'Baker' },
    ...user,
  },
  space: { id: '5', name: 'The friends of the little lake behind the old railway station' },
})

/** Fills the stores once, however often the screen is drawn. */
const filled = (
  fill: (requests: Root['spaceJoinRequests']) => void,
  filter: ChannelFilter = 'Membership',
): (() => ReactNode) => {
  // Lives in the closure, so each sample has its own list. It also serves as the mark that the
  // filling is done.
  let list: ChatsFilteredList | undefined
  return () => {
    const { model } = appProvider.application
    // Without this check a redraw would fill the stores again and put back the first filter after
    // the viewer has chosen another.
    if (!list) {
      list = new ChatsFilteredList(model, [
        { id: 'Membership', text: strings('space.request.membership') },
        { id: 'SpaceAdministration', text: strings('space.request.offer') },
      ])
      list.setFilter(filter)
      fill(model.spaceJoinRequests)
    }
    return <MembershipChatsScreen route={{ params: { list } }} />
  }
}

export const samples: Samples = {
  MembershipChatsScreen: {
    full: filled(requests =>
      requests.syncFromApi([
        request('1', 'Anna'),
        request('2', 'Ben', { is_banned: true }),
        request('3', 'Carl'),
      ]),
    ),
    empty: filled(() => {}),
    loading: filled(requests => requests.setLoading(true)),
    failed: filled(requests => requests.setFailed(true)),
  },
  'Letters to administrators': {
    full: filled(() => {
      addChat('a', { type: 'space_admins', messages: talk, isModerator: true, unread: 150 })
      addChat('b', { type: 'space_admins', messages: talk.slice(0, 2) })
    }, 'SpaceAdministration'),
    empty: filled(() => connect(appProvider.application.model), 'SpaceAdministration'),
  },
}
