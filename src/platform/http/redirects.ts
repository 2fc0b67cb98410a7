/** A phone lets the application decide where a page may send it on to. */
export const redirects: RequestRedirect = 'manual'
