/*
 * Puts a Backend behind its HTTP server and hands back its address and a way to stop it; run
 * directly, it does so once for the command line.
 */
import { once } from 'node:events'
import type { AddressInfo } from 'node:net'
import { Backend } from './Backend.ts'
import { createBackendServer } from './http/server.ts'

interface RunningBackend {
  url: string
  port: number
  stop(): Promise<void>
}

/** Starts a backend of its own; port 0 takes a free one. */
export const startBackend = async ({ port = 4010 } = {}): Promise<RunningBackend> => {
  const backend = new Backend()
  const server = createBackendServer(backend)
  server.listen(port)
  // Rejects if the server emits 'error' first, so a port in use makes startBackend fail instead of
  // hang.
  await once(server, 'listening')
  const { port: taken } = server.address() as AddressInfo
  return {
    url: `http://localhost:${taken}`,
    port: taken,
    stop: async () => {
      backend.channel.reset()
      backend.calls.reset()
      backend.chatLines.reset()
      // The 'close' event waits for open connections to end, and this call does not reach upgraded
      // sockets.
      server.closeAllConnections()
      server.close()
      await once(server, 'close')
    },
  }
}

if (import.meta.main) {
  // With "||" an empty variable also falls back to 4010.
  const port = Number(process.env.BACKEND_PORT || 4010)
  try {
    const { url } = await startBackend({ port })
    console.log(`Local backend for development and tests: ${url}`)
  } catch (failure) {
    const taken = (failure as NodeJS.ErrnoException).code === 'EADDRINUSE'
    console.error(
      taken ? `Port ${port} is in use. Stop what uses it, or choose another with BACKEND_PORT.` : failure,
    )
    process.exitCode = 1
  }
}
