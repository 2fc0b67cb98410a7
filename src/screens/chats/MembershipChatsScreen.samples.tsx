import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { MembershipChatsScreen } from './MembershipChatsScreen'

const avatar = addressOf(require('../../../backend/media/people/01.jpg'))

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

/** Fills the store once, however often the screen is drawn. */
const filled = (fill: (requests: Root['spaceJoinRequests']) => void) => {
  let isFilled = false
  return () => {
    if (!isFilled) fill(appProvider.application.model.spaceJoinRequests)
    isFilled = true
    return <MembershipChatsScreen />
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
}
