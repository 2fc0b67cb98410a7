/*
 * Supplies two states of the dialog that chooses a place, one with no places besides the user's
 * profile and one with a long list. Both put a self-employed profile into the model and show the
 * dialog through the app's modal controller. The full one then fills the list of spaces.
 */
import type { Application } from '../../core/Application'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { News } from '../../models/feed/News'
import { Space } from '../../models/spaces/Space'
import { Opening } from '../modals/Modals.samples'

const photo = addressOf(require('../../../backend/media/places/lake_cover.jpg'))
/**
 * `as const` keeps the type and role as literals, which a plain string type would lose.
 */
const place = (id: number, name: string, role: 'owner' | 'admin') =>
  ({ id: String(id), type: 'community', name, avatar: photo, membership: { id: 'm', role } }) as const

const open = (app: Application) => {
  app.model.profile.setSpace(
    new Space({ id: '7', type: 'self_employed', name: 'Emma Lind', profession: 'Baker' }),
  )
  // Its operation would load the places too.
  app.modal.show(app.modalRenderers.choosePlaceForRepostModal(app.modal, new News(app.model, { id: '1' })))
}

export const samples: Samples = {
  ChoosePlaceForRepostModal: {
    empty: () => <Opening open={open} />,
    full: () => (
      <Opening
        open={app => {
          open(app)
          // Two owned and twelve administered places fill both sections, one with a name long
          // enough to test the layout.
          app.model.mySpacesList.syncFromApi([
            place(1, 'Lantern Coffee', 'owner'),
            place(2, 'The friends of the little lake behind the old railway station', 'owner'),
            ...Array.from({ length: 12 }, (_, at) => place(3 + at, `Lindhaven Runners ${at + 1}`, 'admin')),
          ])
        }}
      />
    ),
  },
}
