/*
 * Opens the story viewer on stories made up here, with a new controller each time `open` runs.
 * `screen` takes the media, the number of stories and an optional change to the controller, and
 * returns the function that renders the sample.
 */
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AtRoute } from '../../dev/AtRoute'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { Highlight } from '../../models/stories/Highlight'
import { StoriesViewController } from '../../models/stories/StoriesViewController'
import { StoryViewScreen } from './StoryViewScreen'

const photo = addressOf(require('../../../backend/media/stories/01.jpg'))

const screen = (media: string, count: number, change?: (ctrl: StoriesViewController) => void) => () => {
  const open = () => {
    // The id '1' ties the space, its stories, the controller and the highlight together, so it has
    // to be the same in all four.
    appProvider.application.model.spaces.addGlimpse({
      id: '1',
      name: 'Bartholomew Featherstonehaugh-Cholmondeley & Sons, bakers since 1871',
      type: SpaceType.Community,
      avatar: addressOf(require('../../../backend/media/people/01.jpg')),
    })
    // A count of 3 gives the ids '0', '1' and '2', with only the first story viewed.
    const stories = Array.from({ length: count }, (_, at) => ({
      id: `${at}`,
      media,
      viewed: at === 0,
      views_count: 1204,
      inserted_at: '2026-12-24T10:00:00Z',
      space_id: '1',
    }))
    const ctrl = new StoriesViewController('1', { stories, disableAutoMoving: true })
    // Applied before the screen gets the controller, so the 'loading' sample opens with its clock
    // already held.
    change?.(ctrl)
    return { highlight: new Highlight('1'), ctrl }
  }
  return (
    <AtRoute params={open}>
      <StoryViewScreen />
    </AtRoute>
  )
}

export const samples: Samples = {
  'Stories of a space': {
    loading: screen(photo, 3, ctrl => ctrl.clock.hold('menu')),
    failed: screen('', 1),
    full: screen(photo, 40),
  },
}
