import { findLinks } from '../../utils/findLinks'
import { Link } from './Link'

/** Only these parts of an address are the same in capitals. */
const schemeAndHost = /^https?:\/\/[^/?#]*/i

/** Nobody reads more of them below one post, and each makes every reader ask for a page. */
const MOST = 5

/** The links of all posts. The page behind an address is asked for once, however many posts name it. */
export class LinkPreviews {
  private readonly byAddress = new Map<string, Link>()

  /** The first web addresses of a text, in its order. */
  find(text: string): Link[] {
    const addresses = findLinks(text).filter(({ url }) => schemeAndHost.test(url))
    return addresses.slice(0, MOST).map(({ url }) => this.get(url))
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
