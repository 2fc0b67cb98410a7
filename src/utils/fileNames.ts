/** What stands after the last dot; the whole name when there is none. */
export const getFileExtension = (name: string): string => name.slice(name.lastIndexOf('.') + 1)

export const getMediaFileName = (path: string): string => path.slice(path.lastIndexOf('/') + 1)

export const withExtension = (name: string, extension: string): string =>
  `${name.replace(/\.[^.]*$/, '')}.${extension}`

/** The name of a downloaded picture. An address may come from anybody, so nothing in it leads to another folder. */
export const getDownloadName = (address: string): string => {
  const name = getMediaFileName(address.replace(/[?#].*/s, '')).replace(/[^\w.-]|^\.+/g, '_')
  return name.includes('.') ? name : `${name || 'picture'}.jpg`
}
