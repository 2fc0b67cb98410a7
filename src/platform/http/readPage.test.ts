/*
 * Runs readPage against real servers on localhost, to check which redirects it follows, how it
 * decodes text and when it stops reading. The mocked settings are shared by the tests, which set
 * them before they read.
 */
import { createServer, type RequestListener } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, expect, test, vi } from 'vitest'
import { readPage } from './readPage'

/**
 * Mock factories run before the module's own constants exist, so this object has to be hoisted
 * with them.
 */
const settings = vi.hoisted(() => ({ redirects: 'manual', backend: '' }))
vi.mock('./redirects', () => settings)
vi.mock('../../core/config', () => ({
  // A getter, because the address is known only once a test has started its server.
  get LOCAL_BACKEND() {
    return settings.backend
  },
}))

const closers: (() => void)[] = []
const serve = async (answer: RequestListener): Promise<string> => {
  const server = createServer(answer)
  // Port 0 lets the system choose a free one.
  await new Promise<void>(done => server.listen(0, 'localhost', done))
  closers.push(() => server.close())
  return `http://localhost:${(server.address() as AddressInfo).port}`
}
afterEach(() => {
  // splice(0) empties the list while handing it over, so no server is closed twice.
  for (const close of closers.splice(0)) close()
})

const read = (path: string) => readPage(settings.backend + path, 1000, new AbortController().signal)

test.each(['manual', 'follow'])(
  'a page is read where it has moved to, but not in the local network (%s)',
  async redirects => {
    const asked = vi.fn()
    const router = await serve((_, answer) => {
      asked()
      answer.writeHead(200, { 'Content-Type': 'text/html' }).end('secret')
    })
    settings.redirects = redirects
    settings.backend = await serve(({ url }, answer) => {
      // '/old' leads to '/new', which has no entry and is answered as a page. '/trap' leads to the
      // other server, '/loop' to itself.
      const moved = { '/old': '/new', '/trap': router, '/loop': '/loop' }[url ?? '']
      if (moved) answer.writeHead(302, { Location: moved }).end()
      else
        answer
          .writeHead(200, { 'Content-Type': 'text/html; charset=windows-1251' })
          .end(Buffer.from([0xcf, 0xf0]))
    })
    // The two bytes give these letters only if the charset in the header is respected.
    expect(await read('/old')).toBe('Пр')
    await expect(read('/trap')).rejects.toThrow()
    await expect(read('/loop')).rejects.toThrow()
    await expect(readPage(router, 1000, new AbortController().signal)).rejects.toThrow()
    // A browser has been there before it tells.
    expect(asked).toHaveBeenCalledTimes(redirects === 'manual' ? 0 : 1)
  },
)

test('no more of a page is read than its beginning, and nothing of a film', async () => {
  let sent = 0
  settings.backend = await serve(({ url }, answer) => {
    answer.writeHead(200, { 'Content-Type': url === '/film' ? 'video/mp4' : 'text/html' })
    const send = () => {
      // Counts the chunks until the buffer is full, then goes on when it has drained.
      while (!answer.destroyed && answer.write('a'.repeat(500))) sent++
      answer.once('drain', send)
    }
    send()
  })
  expect(await read('/page')).toHaveLength(1000)
  await expect(read('/film')).rejects.toThrow()
  const before = sent
  await new Promise(done => setTimeout(done, 100))
  // An unchanged count shows that nothing takes in data any more.
  expect(sent).toBe(before)
})
