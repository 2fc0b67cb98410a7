import type { FilePart } from '../../platform/http'

/** The part of a picture, which may lie on the device or anywhere on the web. */
export const pictureAt = (uri: string | undefined, type: string, name: string): FilePart | undefined =>
  uri ? { uri, type, name } : undefined
