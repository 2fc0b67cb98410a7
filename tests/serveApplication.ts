import { buildForWeb, serveFolder } from '../scripts/lib/webBuild.ts'

const BUNDLE = 'build/development'

/** Builds and serves the development bundle once for all tests. */
export default async () => {
  if (!process.env.KEEP_BUNDLE) buildForWeb(BUNDLE)
  const { server, url } = await serveFolder(BUNDLE)
  process.env.APPLICATION_URL = url
  return () => server.close()
}
