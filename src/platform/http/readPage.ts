import { publicAddress } from '../../utils/publicAddress'
import { redirects } from './redirects'

const MOST_REDIRECTS = 5

/** Asks for a page, and for the one that it sends on to. None of them lies in the network around the device. */
const ask = async (address: string, signal: AbortSignal): Promise<Response> => {
  let next = address
  for (let step = 0; step <= MOST_REDIRECTS; step++) {
    const url = publicAddress(next)
    if (!url) break
    const answer = await fetch(url, { redirect: redirects, credentials: 'omit', signal })
    const target = answer.headers.get('Location')
    if (answer.status === 200 && publicAddress(answer.url)) return answer
    if (answer.status < 300 || answer.status > 399 || !target) break
    next = new URL(target, url).href
  }
  throw new Error(`There is no page to read at ${address}`)
}

/**
 * The beginning of somebody else's web page: at most so many letters of it, and nothing of what is no page,
 * since an address can lead to a film too. No cookie goes along.
 */
export const readPage = async (address: string, most: number, signal: AbortSignal): Promise<string> => {
  const reading = new AbortController()
  const end = () => reading.abort()
  signal.addEventListener('abort', end)
  try {
    const { headers, body } = await ask(address, reading.signal)
    const type = headers.get('Content-Type') ?? ''
    if (!type.includes('html') || !body) throw new Error(`${address} is no page`)
    const decoder = new TextDecoder(/charset=["']?([\w-]+)/i.exec(type)?.[1])
    const reader = body.getReader()
    let text = ''
    while (text.length < most) {
      const { done, value } = await reader.read()
      if (done) break
      text += decoder.decode(value, { stream: true })
    }
    return text.slice(0, most)
  } finally {
    signal.removeEventListener('abort', end)
    // What is left of the page, and of those that sent on to it, need not come.
    end()
  }
}
