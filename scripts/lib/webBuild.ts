import { spawnSync } from 'node:child_process'
import { readFile } from 'node:fs/promises'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join, normalize, resolve } from 'node:path'
import { WebSocketServer } from 'ws'
import { localBuild } from './localBuild.ts'

const TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.mjs': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
}

export const contentTypeOf = (path: string): string => TYPES[extname(path)] ?? 'application/octet-stream'

/**
 * Bundles the application, or another `project`, for browsers and the local backend; for development unless told
 * otherwise.
 */
export const buildForWeb = (folder: string, { production = false, project = '.' } = {}): void => {
  const { status, stdout, stderr } = spawnSync(
    'expo',
    [
      'export',
      '--platform',
      'web',
      '--output-dir',
      resolve(folder),
      ...(production ? [] : ['--dev', '--no-minify']),
    ],
    {
      env: localBuild,
      encoding: 'utf8',
      cwd: project,
    },
  )
  if (status !== 0) throw new Error(`The bundle could not be built.\n${stdout}${stderr}`)
}

/** Serves a built folder; every other address is the application itself. */
export const serveFolder = async (folder: string): Promise<{ server: Server; url: string }> => {
  const server = createServer(async (request, response) => {
    const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://local').pathname))
    const name = extname(path) ? path : '/index.html'
    const content = await readFile(join(folder, name)).catch(() => undefined)
    response.writeHead(content ? 200 : 404, { 'Content-Type': contentTypeOf(name) })
    response.end(content)
  })
  // A development bundle looks for its bundler; a silent one keeps the console clean.
  new WebSocketServer({ server })
  await new Promise<void>(listening => server.listen(0, listening))
  return { server, url: `http://localhost:${(server.address() as AddressInfo).port}` }
}
