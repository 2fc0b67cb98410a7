import { readFileSync } from 'node:fs'
import { extname, join, normalize, sep } from 'node:path'
import { type Answer, notFound } from '../http/answers.ts'
import { forEverybody } from '../http/router.ts'

const folder = join(import.meta.dirname, '..', 'media')
const types: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.mp4': 'video/mp4',
}

const stored = (name: string): Answer => {
  const path = normalize(join(folder, name))
  const type = types[extname(path)]
  if (!path.startsWith(folder + sep) || !type) throw notFound()
  try {
    return {
      status: 200,
      body: readFileSync(path),
      headers: { 'Content-Type': type, 'Cache-Control': 'max-age=3600' },
    }
  } catch {
    throw notFound()
  }
}

export const fileRoutes = forEverybody('', {
  'GET /media/uploads/:name': ({ backend, params }) => {
    const file = backend.uploads.get(params.name ?? '')
    if (!file) throw notFound()
    return { status: 200, body: file.bytes, headers: { 'Content-Type': file.type } }
  },
  'GET /media/*': ({ params }) => stored(params.rest ?? ''),
})
