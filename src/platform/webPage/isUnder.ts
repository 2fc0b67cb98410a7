/** Whether a page belongs to a place of the web: the same host, and the same folder or what is in it. */
export const isUnder = (address: string, home: string): boolean => {
  if (!isSameOrigin(address, home)) return false
  const [page, folder] = [address, home].map(each => `${new URL(each).pathname}/`.replace(/\/+$/, '/'))
  return page?.startsWith(folder ?? '') ?? false
}

export const isSameOrigin = (address: string, home: string): boolean =>
  URL.canParse(address) && URL.canParse(home) && new URL(address).origin === new URL(home).origin
