import { readFileSync } from 'node:fs'
import { extname, join, sep } from 'node:path'
import type { Backend } from '../Backend.ts'
import { type Answer, notFound } from '../http/answers.ts'
import { forEverybody } from '../http/router.ts'
import { drawStandIn } from '../pictures.ts'

const folder = join(import.meta.dirname, '..', 'media')
const types: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.mp4': 'video/mp4',
  '.webm': 'video/webm',
}

const answer = (type: string, body: string | Buffer): Answer => ({
  ...{ status: 200, body },
  headers: { 'Content-Type': type, 'Cache-Control': 'max-age=3600' },
})

/** A file by its path below the media folder: an upload, or one that belongs to the town. */
const open = (backend: Backend, path: string): Answer => {
  const [kind, name = ''] = path.split('/')
  const upload = backend.uploads.get(name)
  if (kind === 'uploads' && upload) return answer(upload.type, upload.bytes)
  if (kind === 'stand-in') return answer('image/svg+xml', drawStandIn(name))
  const file = join(folder, path)
  const type = types[extname(file)]
  if (!type || !file.startsWith(folder + sep)) throw notFound()
  try {
    return answer(type, readFileSync(file))
  } catch {
    throw notFound()
  }
}

export const fileRoutes = forEverybody('', {
  'GET /media/*': ({ backend, params }) => open(backend, params.rest ?? ''),
  /** The monetization services give their files an address of their own. */
  'GET /core/monetization-api/v1/content/file/*': ({ backend, params }) => open(backend, params.rest ?? ''),
})
