import { files } from '../../platform/files'

/**
 * The address of a picture that an earlier run chose, or nothing: the system may have removed it since, and a
 * browser's lasts as long as its page.
 */
export const keptPicture = async (uri = ''): Promise<string> => {
  const isThere = /^https?:/.test(uri) || (uri && !uri.startsWith('blob:') && (await files.exists(uri)))
  return isThere ? uri : ''
}
