/** `npm start`: the local backend and the application in the browser. */
import { spawn } from 'node:child_process'
import { createServer } from 'node:net'
import { environment, installPackages } from './lib/prepare.mjs'

installPackages()

const webPort = Number(process.env.WEB_PORT || 8081)
const backendPort = Number(process.env.BACKEND_PORT || 4010)

/**
 * Listens on the port for a moment. An error answers false; success answers true only after the
 * probe has closed, so that the port is free again for its real user.
 */
const isFree = port =>
  new Promise(answer => {
    const probe = createServer()
      .once('error', () => answer(false))
      .once('listening', () => probe.close(() => answer(true)))
      .listen(port)
  })

for (const [port, setting] of [
  [webPort, 'WEB_PORT'],
  [backendPort, 'BACKEND_PORT'],
])
  if (!(await isFree(port))) {
    // With 8081 taken, for instance, it suggests WEB_PORT=8091.
    console.error(
      `Port ${port} is in use. Stop what runs there, or choose another: ${setting}=${port + 10} npm start`,
    )
    process.exit(1)
  }

const children = []
/**
 * The exit of one child also comes here, so that the other does not go on alone.
 */
const stop = code => {
  for (const child of children) child.kill()
  process.exit(code)
}
/**
 * Standard output comes back as a pipe that the caller has to read; errors go straight to the
 * terminal.
 */
const start = (command, parameters, env = {}) => {
  const child = spawn(command, parameters, {
    env: { ...environment(), ...env },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  // The code is null when a signal has ended the child, which then counts as a failure.
  child.on('exit', code => stop(code ?? 1))
  children.push(child)
  return child
}
process.on('SIGINT', () => stop(0))
process.on('SIGTERM', () => stop(0))

start('node', ['backend/index.ts'], { BACKEND_PORT: String(backendPort) }).stdout.pipe(process.stdout)

const bundler = start('expo', ['start', '--web', '--port', String(webPort)], { BROWSER: 'none' })
/** The bundler also warns of a debugger that it could not download, which nobody misses. */
const matters = text => /\b(error|warn|failed)\b/i.test(text) && !text.includes('React Native DevTools')
/**
 * With the usual backend port the address stays bare; with 4020 it ends in /?backend=4020.
 */
const address = `http://localhost:${webPort}/${backendPort === 4010 ? '' : `?backend=${backendPort}`}`
let ready = false
// The first output with "Waiting on" gives way to the welcome; other output is passed on only if
// it matters.
bundler.stdout.on('data', text => {
  if (!ready && String(text).includes('Waiting on')) {
    ready = true
    console.log(`
Borvanite runs at ${address}

Sign in with a phone number and the code 1234:
  +1 202 555 0101   Emma, owns spaces and is verified
  +1 202 555 0102   Daniel, a second verified user
  +1 202 555 0103   a newcomer, not verified yet
or in the browser's console with device.signIn("owner"). More accounts stand in backend/README.md.
Ctrl+C stops everything.
`)
  } else if (matters(String(text))) process.stdout.write(text)
})
