/**
 * Addresses of this server begin so in the state. They leave with the host by which the server was
 * asked, since a phone and a browser know it by different names.
 */
export const here = 'http://backend'

export const mediaUrl = (path: string): string => `${here}/media/${path}`

/** The path below the media folder, which is how the monetization services name a file. */
export const mediaPath = (url: string): string => url.slice(mediaUrl('').length)
