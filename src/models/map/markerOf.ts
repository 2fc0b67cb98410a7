import type { Feature, Point } from 'geojson'
import { SpaceType, type Wire } from '../../api/ServerTypes'
import { avatarDummyOf } from '../../utils/avatarDummies'

/** A space as the layers of the map draw it: with its picture, or a placeholder for as long as there is none. */
export const markerOf = (
  { id, name, type, lat = 0, lng = 0 }: Wire.SpaceShort,
  thumbnail?: string,
): Feature<Point> => {
  const isProfile = type === SpaceType.SelfEmployed
  const looks = thumbnail
    ? { [isProfile ? 'avatarThumbnail' : 'coverThumbnail']: thumbnail }
    : { [isProfile ? 'profileAvatarDummy' : 'avatarDummy']: `avatar_dummy${avatarDummyOf(id)}` }
  return {
    type: 'Feature',
    id,
    geometry: { type: 'Point', coordinates: [lng, lat] },
    properties: { name, spaceId: id, spaceType: type, ...looks },
  }
}
