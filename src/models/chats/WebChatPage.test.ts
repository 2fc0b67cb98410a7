/*
 * Checks when the page offers its own way back, and how going back treats addresses that were
 * reached without a click.
 */
import { expect, test } from 'vitest'
import { TINODE_CHATS_URL } from '../../core/config'
import { WebChatPage } from './WebChatPage'

const outside = 'https://outside.test/'

interface Place {
  address?: string
  canGoBack?: boolean
  offset?: number
}

test.each<[string, Place, boolean]>([
  ['nowhere yet', {}, false],
  ['in the chat', { address: `${TINODE_CHATS_URL}?direct=42` }, false],
  ['outside', { address: outside }, true],
  ['outside, where nothing lies before', { address: outside, canGoBack: false }, false],
  ['outside, further down', { address: outside, offset: 1 }, false],
])(
  'whoever is %s is shown the way back: %o, %s',
  (_, { address = '', canGoBack = true, offset = 0 }, shown) => {
    const page = new WebChatPage()
    page.setWebViewNavigation({ address, canGoBack })
    // Has to follow the navigation, because a new address sets the offset back to 0.
    page.onScroll(offset)
    expect(page.viewBackButton).toBe(shown)
  },
)

test('the way back skips pages that only led to another one', () => {
  const page = new WebChatPage()
  const go = (address: string, kind?: string) => page.setWebViewNavigation({ address, kind, canGoBack: true })
  go(`${outside}clicked`, 'click')
  go('https://elsewhere.test/', 'other')
  // The page before was outside and showed the way back, and this address begins with none of the
  // clicked ones, so the visit is refused and `currentUrl` stays. The next two pass: one was
  // clicked, the other is the chat's own address.
  expect(go(`${outside}redirect`, 'backforward')).toBe(false)
  expect(page.currentUrl).toBe('https://elsewhere.test/')
  expect(go(`${outside}clicked`, 'backforward')).toBe(true)
  expect(go(TINODE_CHATS_URL, 'backforward')).toBe(true)
  expect(page.viewBackButton).toBe(false)
})
