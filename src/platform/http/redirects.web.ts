/** A browser goes wherever a page sends it, and tells afterwards. */
export const redirects: RequestRedirect = 'follow'
