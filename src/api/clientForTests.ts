/*
 * Starts a local backend, puts its address into the environment and only then loads the client, so
 * the client's own code runs against real answers. The plain object registered with `appProvider`
 * supplies the epoch, token and logger, and what it records ends up in `log` and `screens`. Each
 * `api.call` is also noted in `waiting` until it settles or the epoch is aborted. Tests steer the
 * backend through `control`, and `reset` restores both sides between them.
 */
import { vi } from 'vitest'
import { startForTests } from '../../backend/askForTests.ts'
import type { LoggedRequest } from '../../backend/Backend.ts'
import type { State } from '../../backend/state.ts'
import type { Application } from '../core/Application'
import { appProvider } from '../core/appProvider'
import { Epoch } from '../core/Epoch'

/** The real client before a backend of its own, and as much of the application as it asks for. */
export const startClient = async () => {
  const { url, stop, control } = await startForTests()
  // A static import of `Api` would be evaluated before this line, when the address is not yet
  // known.
  vi.stubEnv('EXPO_PUBLIC_LOCAL_BACKEND', url)
  const { Api } = await import('./Api')

  const log: string[] = []
  const screens: string[] = []
  const app = {
    epoch: new Epoch(),
    model: { session: { accessToken: 'owner-token' }, snacksCtrl: { hidePassing() {} } },
    logger: { error: (line: string) => log.push(line) },
    logout() {
      this.epoch.end()
      this.model.session.accessToken = ''
    },
    endAccess() {
      this.logout()
      screens.push('Welcome')
    },
    navigateToBannedProfileScreen: () => screens.push('BannedProfileScreen'),
    dispose() {},
  }
  appProvider.setApplication(app as unknown as Application)

  const api = new Api()
  const waiting = new Set<Promise<unknown>>()
  const { call } = api
  // An own property shadows the method of the class, so calls that other methods make through
  // `this.call` are counted too. `apply` gives the detached method its `this` back.
  Object.assign(api, {
    call: (...request: Parameters<typeof call>) => {
      const answer = call.apply(api, request)
      const end = () => void waiting.delete(answer)
      waiting.add(answer)
      // `end` handles both outcomes, so a failed request stops counting too and this side chain
      // raises no unhandled rejection. The caller still gets the original promise with its
      // failure.
      answer.then(end, end)
      // Whoever signs out waits no longer.
      appProvider.application.epoch.signal.addEventListener('abort', end)
      return answer
    },
  })

  return {
    app,
    api,
    /** So many requests have no answer yet. */
    waiting: () => waiting.size,
    log,
    screens,
    stop,
    state: () => control<State>('state'),
    requests: () => control<LoggedRequest[]>('requests'),
    /** Replaces the named collections; the others are new. */
    setState: (state: Partial<State>) => control('reset', { state }),
    answerWith: (rule: object) => control('rules', rule),
    async reset() {
      await control('reset', {})
      waiting.clear()
      app.epoch.end()
      app.model.session.accessToken = 'owner-token'
      // Emptied in place, because the returned object and the closures above hold these same
      // arrays.
      log.length = 0
      screens.length = 0
    },
  }
}
