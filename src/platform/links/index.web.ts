import type { Links } from './types'

/** A browser never reports that it cannot open an address, so the address itself has to tell. */
const opens = (address: string): boolean =>
  URL.canParse(address) && ['http:', 'https:', 'mailto:', 'tel:'].includes(new URL(address).protocol)

export const links: Links = {
  async open(address) {
    if (!opens(address)) throw new Error('The browser has no way to open this address')
    const link = document.createElement('a')
    link.href = address
    link.rel = 'noopener noreferrer'
    if (/^http/i.test(address)) link.target = '_blank'
    link.click()
  },
  async canOpen(address) {
    return opens(address)
  },
  /** Browsers let no page there. */
  async visitSettings() {},
}
