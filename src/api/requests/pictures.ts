import type { FilePart } from '../../platform/http'

/**
 * The part of a picture that the user has just chosen. A picture that came from the server has a web
 * address and is already there.
 */
export const newPicture = (uri: string | undefined, type: string, name: string): FilePart | undefined =>
  uri && !/^https?:/i.test(uri) ? { uri, type, name } : undefined
