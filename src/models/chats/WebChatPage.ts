import { makeAutoObservable } from 'mobx'
import { TINODE_CHATS_URL } from '../../core/config'
import { isUnder } from '../../platform/webPage/isUnder'
import type { Visit } from '../../platform/webPage/types'

/** Where the user is in the web chat. A link may have led them out of it. */
export class WebChatPage {
  /** Whatever the user has come to by a click begins with one of these. */
  urls = [TINODE_CHATS_URL]
  currentUrl = ''
  canGoBack = false
  scrollOffsetY = 0

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  private get isOutside(): boolean {
    return this.currentUrl !== '' && !isUnder(this.currentUrl, TINODE_CHATS_URL)
  }

  /** The chat has ways back of its own. */
  get viewBackButton(): boolean {
    return this.isOutside && this.canGoBack && this.scrollOffsetY <= 0
  }

  /** The chat scrolls by itself. */
  get scrollEnabled(): boolean {
    return this.isOutside
  }

  /** False for a page that only led to another one: whoever goes back has to go one step further. */
  setWebViewNavigation({ address, canGoBack, kind }: Visit): boolean {
    if (this.viewBackButton && kind === 'backforward' && !this.urls.some(url => address.startsWith(url)))
      return false
    if (kind === 'click') this.addWebViewUrl(address)
    // A new page begins at its top.
    if (address !== this.currentUrl) this.scrollOffsetY = 0
    this.currentUrl = address
    this.canGoBack = canGoBack
    return true
  }

  addWebViewUrl(url: string): void {
    this.urls.push(url)
  }

  onScroll(offset: number): void {
    this.scrollOffsetY = offset
  }
}
