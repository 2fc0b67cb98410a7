/*
 * Fills the world list with three places, named in different scripts, and opens the top list
 * screen on it through a sample route.
 */
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AtRoute } from '../../dev/AtRoute'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { TopListType } from '../../models/enumerations'
import { strings } from '../../translations'
import { TopListScreen } from './TopListScreen'

const cover = addressOf(require('../../../backend/media/places/lake_cover.jpg'))

/**
 * Returns the params in the shape the screen expects. The screen casts them unchecked, so a key
 * renamed there has to be renamed here too.
 */
const open = () => {
  const list = appProvider.application.model.worldTopSpacesList
  const names = ['The small bakery on the corner', 'Маленькая пекарня на углу', 'مقهى الفانوس']
  list.syncFromApi(names.map((name, at) => ({ id: `${at}`, type: SpaceType.Community, name, cover })))
  return { type: TopListType.Spaces, list, title: strings('place.top.world') }
}

export const samples: Samples = {
  'Top places': {
    full: () => (
      <AtRoute params={open}>
        <TopListScreen />
      </AtRoute>
    ),
  },
}
