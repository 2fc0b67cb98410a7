/*
 * Fills the stores with sample spaces and join requests, or with a loading or failed flag, and
 * draws the community tab over them. The screen takes no props, so the shared model is the way to
 * bring it into each state.
 */
import type { SpaceMembershipRole, Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { CommunityScreen } from './CommunityScreen'

const cover = addressOf(require('../../../backend/media/places/lake_cover.jpg'))

/**
 * Each membership is accepted, so the samples differ in role, not in status.
 */
const place = (id: string, name: string, role: SpaceMembershipRole): Wire.Space => ({
  id,
  type: 'community',
  name,
  cover: id === '2' ? '' : cover,
  members_count: 21,
  followers_count: 1284,
  follows_count: 3,
  membership: { id, role, status: 'accepted' },
})

/** Fills the stores once, however often the screen is drawn. */
const filled = (fill: (model: Root) => void) => {
  let isFilled = false
  return () => {
    // Filling happens during the draw, before the screen is returned, so its first draw already
    // finds the data. The flag keeps later draws from overwriting what was changed since.
    if (!isFilled) fill(appProvider.application.model)
    isFilled = true
    return <CommunityScreen />
  }
}

export const samples: Samples = {
  CommunityScreen: {
    full: filled(({ mySpacesList, spaceJoinRequests }) => {
      mySpacesList.syncFromApi([
        place('1', 'Lantern Coffee', 'owner'),
        place('2', 'The friends of the little lake behind the old railway station', 'owner'),
        place('3', 'Lindhaven Runners', 'admin'),
        place('4', 'Evening walks', 'member'),
      ])
      spaceJoinRequests.syncFromApi([{ id: '1' }, { id: '2' }])
    }),
    empty: filled(() => {}),
    loading: filled(({ mySpacesList }) => mySpacesList.setLoading(true)),
    failed: filled(({ mySpacesList }) => mySpacesList.setFailed(true)),
  },
}
