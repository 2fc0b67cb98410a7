import { findLinks } from '../../utils/findLinks'
import { Link } from './Link'

/** Only these parts of an address are the same in capitals. */
const schemeAndHost = /^https?:\/\/[^/?#]*/i

/** The links of all posts. The page behind an address is asked for once, however many posts name it. */
export class LinkPreviews {
  private readonly byAddress = new Map<string, Link>()

  /** The web addresses of a text, in its order. */
  find(text: string): Link[] {
    return findLinks(text).flatMap(({ url }) => (schemeAndHost.test(url) ? this.get(url) : []))
  }

  private get(url: string): Link {
    const address = url.replace(schemeAndHost, start => start.toLowerCase())
    const link = this.byAddress.get(address) ?? new Link(url)
    this.byAddress.set(address, link)
    return link
  }

  clear(): void {
    this.byAddress.clear()
  }
}
