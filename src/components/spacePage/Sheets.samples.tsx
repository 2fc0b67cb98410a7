/*
 * Opens the sheets for subscribing, the status and calls with invented data. Each sample hands
 * `Opening` a function that prepares what the sheet needs and presents it, so nothing is touched
 * while the module loads. The loading and failed states are set on stores of the application, not
 * on the sheets.
 */
import type { Application } from '../../core/Application'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { Space } from '../../models/spaces/Space'
import { Opening } from '../modals/Modals.samples'
import { createCallSheet } from './CallVariants'
import { createStatusSheet } from './ChangeProfileStatusModal'
import { createSubscribeSheet } from './SubscribeFromModal'

const photo = addressOf(require('../../../backend/media/places/lake_cover.jpg'))
const club = (id: number, name: string) =>
  ({ id: `${id}`, type: 'community', name, avatar: photo, membership: { id: 'm', role: 'owner' } }) as const

/**
 * The first call fixes the number of clubs and the state, the second gets the application.
 */
const openChooser =
  (clubs: number, fill?: (app: Application) => void) =>
  (app: Application): void => {
    app.model.profile.setSpace(
      new Space({ id: '7', type: 'self_employed', name: 'Emma Lind', profession: 'Baker' }),
    )
    const names = ['The friends of the little lake behind the old railway station', 'Lindhaven Runners']
    // With 14 clubs the ids run from 10 to 23. The first two take the given names, one of them
    // long, and the rest are numbered from 2.
    app.model.mySpacesList.syncFromApi(
      Array.from({ length: clubs }, (_, at) => club(at + 10, names[at] ?? `Lantern Coffee ${at}`)),
    )
    // Id 10 is the first club, so whenever there are clubs one of them already follows the space.
    createSubscribeSheet(new Space({ id: '5', followed_by_viewer: [{ id: '10' }] })).present()
    // Runs last, so the state it sets comes after the sync above.
    fill?.(app)
  }

const openStatus = (status: string) => () => createStatusSheet(new Space({ id: '5', status })).present()

const openCall = () => createCallSheet(new Space({ id: '6', user_id: '6', type: 'self_employed' })).present()

export const samples: Samples = {
  SubscribeFromModal: {
    empty: () => <Opening open={openChooser(0)} />,
    loading: () => <Opening open={openChooser(0, app => app.model.mySpacesList.setLoading(true))} />,
    failed: () => <Opening open={openChooser(0, app => app.model.mySpacesList.setFailed(true))} />,
    full: () => <Opening open={openChooser(14)} />,
  },
  ChangeProfileStatusModal: {
    empty: () => <Opening open={openStatus('')} />,
    full: () => <Opening open={openStatus('Looking for help behind the counter. '.repeat(3))} />,
  },
  CallVariants: {
    full: () => <Opening open={openCall} />,
    loading: () => (
      <Opening
        open={app => {
          // The sheet is presented first and the flag raised after, so it is already open when
          // loading begins.
          openCall()
          app.model.callServiceController.setIsLoading(true)
        }}
      />
    ),
  },
}
