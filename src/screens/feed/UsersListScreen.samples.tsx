/*
 * Shows the list of people who like a post in four states. Each sample builds a fresh
 * LikedUsersList and lets its fill function put it into the wanted state before the route hands it
 * to the screen.
 */
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AtRoute } from '../../dev/AtRoute'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { LikedUsersList } from '../../models/feed/LikedUsersList'
import { strings } from '../../translations'
import { UsersListScreen } from './UsersListScreen'

const face = addressOf(require('../../../backend/media/people/01.jpg'))

/**
 * Each entry tries another kind of row: with a picture, without one, with a very long name, banned
 * with a name written from right to left, and deleted with no profile at all.
 */
const people: Wire.User4Lists[] = [
  { id: '1', profile_space: { id: 'own', name: 'Emma Lind', avatar: face } },
  { id: '2', profile_space: { id: '2', name: 'Иван Петров' } },
  { id: '3', profile_space: { id: '3', name: 'Bartholomew Featherstonehaugh-Cholmondeley' } },
  { id: '4', profile_space: { id: '4', name: 'ليلى حداد', is_banned: true } },
  { id: '5', deleted: true },
]

const screen = (fill: (list: LikedUsersList) => void) => () => {
  const open = () => {
    const { model } = appProvider.application
    // The profile space 'own' is also that of the first person, so the list holds the user as well
    // as strangers.
    model.profile.setFromApi({ id: '1', profile_space_id: 'own' })
    const list = new LikedUsersList(model, 'post')
    fill(list)
    return { list, title: strings('likes.list'), emptyTitle: strings('likes.list.empty') }
  }
  return (
    <AtRoute params={open}>
      <UsersListScreen />
    </AtRoute>
  )
}

export const samples: Samples = {
  'People who like a post': {
    empty: screen(() => {}),
    loading: screen(list => list.setLoading(true)),
    failed: screen(list => list.setFailed(true)),
    full: screen(list => list.syncFromApi(people)),
  },
}
