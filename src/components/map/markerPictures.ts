import { ImageAssets } from '../../utils/imageAssets'

declare const require: {
  context(folder: string, deep: boolean, pattern: RegExp): { keys(): string[]; (key: string): number }
}

const dummies = require.context('../../../assets/images/avatar_dummies', false, /dummy\d+\.png$/)

/** What markers are made of, by the names that the map's layers use. */
export const markerPictures: Readonly<Record<string, number>> = {
  marker_self_employed: ImageAssets.marker_self_employed,
  map_pin_frame: ImageAssets.map_pin_frame,
  ...Object.fromEntries(dummies.keys().map(key => [key.slice('./'.length, -'.png'.length), dummies(key)])),
}
