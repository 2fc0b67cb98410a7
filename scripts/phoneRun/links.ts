/*
 * Serves the news with a single post whose text holds two links, and waits for the title of the
 * page that one of them finally leads to. The backend gets its answers before the phone starts, so
 * that the first look at the news already finds them.
 */
import type { BackendForTests } from '../../backend/askForTests.ts'
import type { Phone } from './Phone.ts'
import { signIn } from './signIn.ts'

const pages = 'http://localhost:4010/pages'
const date = '2026-12-24T10:00:00Z'
const post = {
  id: '1',
  type: 'regular',
  space: { id: '900', type: 'community', name: 'Harbour Bakery', is_public: true },
  inserted_at: date,
  data: { date },
  description: `${pages}/trap and ${pages}/old`,
}

/** The page behind a link tells its name, also where it has moved to. No post leads into the phone's own network. */
export const links = async (phone: Phone, backend: BackendForTests): Promise<void> => {
  const answerTo = (path: string, answer: object) => backend.control('rules', { path, times: 0, ...answer })
  await answerTo('/core/api/v1/users/me/news', { body: { data: [post] } })
  // This redirect points at a private address, outside the backend of the test.
  await answerTo('/pages/trap', { status: 302, headers: { Location: 'http://192.168.1.1/' } })
  // A relative `Location` has to be resolved against the page that sent it, which leads to
  // `/pages/new` on the same host.
  await answerTo('/pages/old', { status: 302, headers: { Location: '/pages/new' } })
  await answerTo('/pages/new', {
    headers: { 'Content-Type': 'text/html' },
    body: '<title>Fresh bread</title>',
  })
  await phone.start()
  await signIn(phone)
  await phone.tap('News')
  await phone.tap('Close')
  await phone.sees('Fresh bread')
}
