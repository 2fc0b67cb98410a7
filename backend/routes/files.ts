import { readFileSync } from 'node:fs'
import { extname, join, sep } from 'node:path'
import { type Answer, notFound } from '../http/answers.ts'
import { type Ask, forEverybody } from '../http/router.ts'
import { mediaFolder } from '../pictures.ts'

const types: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.mp4': 'video/mp4',
  '.webm': 'video/webm',
}

/** Players ask for videos piece by piece. */
const answer = (range: string | undefined, type: string, bytes: Buffer): Answer => {
  const headers = { 'Content-Type': type, 'Cache-Control': 'max-age=3600', 'Accept-Ranges': 'bytes' }
  const [, from, to] = range?.match(/^bytes=(\d+)-(\d*)$/) ?? []
  if (!from || Number(from) >= bytes.length) return { status: 200, body: bytes, headers }
  const piece = bytes.subarray(Number(from), to ? Number(to) + 1 : undefined)
  const place = `bytes ${from}-${Number(from) + piece.length - 1}/${bytes.length}`
  return { status: 206, body: piece, headers: { ...headers, 'Content-Range': place } }
}

/** A file by its path below the media folder: an upload, or one that belongs to the town. */
const open = ({ backend, params, headers: { range } }: Ask): Answer => {
  const path = params.rest ?? ''
  const [kind, name = ''] = path.split('/')
  const upload = backend.uploads.get(name)
  if (kind === 'uploads' && upload) return answer(range, upload.type, upload.bytes)
  const file = join(mediaFolder, path)
  const type = types[extname(file)]
  if (!type || !file.startsWith(mediaFolder + sep)) throw notFound()
  try {
    return answer(range, type, readFileSync(file))
  } catch {
    throw notFound()
  }
}

export const fileRoutes = forEverybody('', {
  'GET /media/*': open,
  /** The monetization services give their files an address of their own. */
  'GET /core/monetization-api/v1/content/file/*': open,
})
