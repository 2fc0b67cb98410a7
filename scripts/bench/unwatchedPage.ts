import type { Browser, CDPSession } from '@playwright/test'

type Send = CDPSession['send']

/**
 * A page that answers questions and is otherwise left alone. Playwright has every page keep track of its errors and
 * requests, and for the first of them a browser reads the whole bundle once more, to tell the line. No user pays for
 * that.
 */
export const openUnwatched = async (
  browser: Browser,
): Promise<{ send: Send; close: () => Promise<void> }> => {
  const devTools = await browser.newBrowserCDPSession()
  const { browserContextId } = await devTools.send('Target.createBrowserContext')
  const { targetId } = await devTools.send('Target.createTarget', {
    url: 'about:blank',
    browserContextId,
    width: 375,
    height: 812,
  })
  const { sessionId } = await devTools.send('Target.attachToTarget', { targetId })
  const waiting = new Map<number, (result: never) => void>()
  devTools.on('Target.receivedMessageFromTarget', ({ message }) => {
    const { id, result } = JSON.parse(message)
    waiting.get(id)?.(result as never)
  })
  let last = 0
  return {
    send: (method, params) =>
      new Promise(resolve => {
        waiting.set(++last, resolve)
        const message = JSON.stringify({ id: last, method, params })
        void devTools.send('Target.sendMessageToTarget', { sessionId, message })
      }),
    close: async () => {
      await devTools.send('Target.disposeBrowserContext', { browserContextId })
      await devTools.detach()
    },
  }
}
