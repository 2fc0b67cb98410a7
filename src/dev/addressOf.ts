import { Image } from 'react-native'

/** Of a picture that belongs to the application: what the bundler calls a number on phones is a record in browsers. */
export const addressOf = (picture: number | { uri: string }): string =>
  typeof picture === 'number' ? (Image.resolveAssetSource(picture)?.uri ?? '') : picture.uri
