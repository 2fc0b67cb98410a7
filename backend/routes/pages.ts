/*
 * Serves what a browser opens directly: the page of a space, legal pages by name, and QR codes as
 * PNG pictures. The handlers change no state of their own, and a space or name that isn't known
 * ends in a not-found answer.
 */
import { html, invalid, notFound } from '../http/answers.ts'
import { forEverybody } from '../http/router.ts'
import { placePage } from '../pages/place.ts'
import { qrCode } from '../pages/qrCode.ts'
import { legalPage } from '../pages/site.ts'
import { find } from '../state.ts'
import { shortSpaceOf } from '../views/spaces.ts'

export const pageRoutes = forEverybody('', {
  /** The web site of a place; the town's posts link to it. */
  'GET /pages/:id': ({ state, params }) => {
    const space = find(state, 'spaces', params.id)
    if (!space) throw notFound()
    return html(placePage(shortSpaceOf(state, space)))
  },

  'GET /site/:name': ({ params }) => {
    const text = legalPage(params.name ?? '')
    if (!text) throw notFound()
    return html(text)
  },

  'GET /qr/v1/create-qr-code/': ({ query }) => {
    // A size of 200x200 gives 200; a missing or unreadable one gives NaN and falls back to 120.
    const picture = qrCode(query.get('data') ?? '', Number(query.get('size')?.split('x')[0]) || 120)
    if (!picture) throw invalid({ data: 'is too long' })
    return { status: 200, body: picture, headers: { 'Content-Type': 'image/png' } }
  },
})
