/*
 * Builds the states of the full screen advertisement player and of the window that lists its
 * viewers. The player samples turn one base offer, with a few fields changed, into a model and a
 * controller, and hand that over as a route parameter. The viewer samples fill a list of their own
 * and open it in a modal. In both, the data are made when the sample is shown and not when the
 * module loads.
 */
import type { Wire } from '../../api/ServerTypes'
import { Opening } from '../../components/modals/Modals.samples'
import { appProvider } from '../../core/appProvider'
import { AtRoute } from '../../dev/AtRoute'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import { AdvertisingViewer, type AdvertisingViewers } from '../../models/advertising/AdvertisingViewer'
import { LoadedList } from '../../models/LoadedList'
import { ViewAdsNew } from './ViewAdsNew'

const picture = addressOf(require('../../../backend/media/stories/03.jpg'))
const face = addressOf(require('../../../backend/media/places/bakery_avatar.jpg'))

/**
 * The still picture of the video sample. It goes in as previewFile, beside the film itself in
 * mediaFiles.
 */
const ride = addressOf(require('../../../backend/media/videos/ride.jpg'))
const film = {
  id: '2',
  filename: 'ride.mp4',
  s3Url: require('../../../backend/media/videos/ride.mp4'),
}

/**
 * Long on purpose of testing the layout: the repeated description comes to 584 characters.
 */
const offer: Wire.Advertising = {
  id: '1',
  name: 'Bread from yesterday for half the price, every evening from six until it is gone',
  description: 'Rye, wheat and rolls. Bring a bag of your own and get a bun for nothing. '.repeat(8),
  currentViews: 1240,
  space: { id: '5', type: 'community', name: 'The small bakery on the corner', avatar: face },
  previewFile: { id: '1', s3Url: picture, width: 720, height: 1280 },
}

/**
 * The changes are laid over the offer, so an explicit undefined takes a field away, as the empty
 * sample does with the description and the picture. The result is added to the shared model under
 * id 1 unless a change brings another id.
 */
const player = (change: Partial<Wire.Advertising> = {}): AdsPreviewController => {
  const ctrl = new AdsPreviewController(appProvider.application.model.ads.addFromApi({ ...offer, ...change }))
  ctrl.setSingleMode()
  return ctrl
}

/**
 * The parameters are given as a function, so no controller exists until AtRoute asks for one.
 * prepare is called without arguments, which lets player be passed as it is: its change then
 * defaults to an empty object and the plain offer is shown.
 */
const screen = (prepare: () => AdsPreviewController) => () => (
  <AtRoute params={() => ({ ctrl: prepare() })}>
    <ViewAdsNew />
  </AtRoute>
)

const viewers = (fill: (list: AdvertisingViewers) => void) => () => (
  <Opening
    open={({ modal, modalRenderers }) => {
      // A fresh list for each opening, filled before the modal gets it, so the window starts in
      // the wanted state and nothing carries over from another sample.
      const list: AdvertisingViewers = new LoadedList(() => new AdvertisingViewer())
      fill(list)
      modal.show(modalRenderers.advertisingViewsModal(modal, list, () => {}))
    }}
  />
)
const people = ['Anna Lund', 'Иван Петров', 'Bartholomew Featherstonehaugh-Cholmondeley', 'ليلى حداد']

/**
 * In the full list of viewers the profession depends on the position: those at 1 and 3 are bakers,
 * those at 0 and 2 have none, so rows with and without that text alternate.
 */
export const samples: Samples = {
  ViewAdsNew: {
    empty: screen(() => player({ description: undefined, previewFile: undefined, currentViews: 0 })),
    failed: screen(() => player({ previewFile: { id: '2', s3Url: 'data:image/png,broken' } })),
    full: screen(player),
  },
  'ViewAdsNew video': {
    full: screen(() =>
      player({
        name: 'A ride past the mountains',
        mediaFiles: [film],
        previewFile: { id: '3', s3Url: ride },
      }),
    ),
  },
  'Viewers of an advertisement': {
    loading: viewers(list => list.setLoading(true)),
    failed: viewers(list => list.setFailed(true)),
    full: viewers(list =>
      list.syncFromApi(
        people.map((firstName, at) => ({
          id: `${at}`,
          firstName,
          profileSpaceId: '7',
          profileSpaceProfession: at % 2 ? 'Baker' : undefined,
        })),
      ),
    ),
  },
}
