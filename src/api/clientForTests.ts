import { vi } from 'vitest'
import type { LoggedRequest } from '../../backend/Backend.ts'
import { startBackend } from '../../backend/index.ts'
import type { State } from '../../backend/state.ts'
import type { Application } from '../core/Application'
import { appProvider } from '../core/appProvider'
import { Epoch } from '../core/Epoch'

/** The real client before a backend of its own, and as much of the application as it asks for. */
export const startClient = async () => {
  const { url, stop } = await startBackend({ port: 0 })
  vi.stubEnv('EXPO_PUBLIC_LOCAL_BACKEND', url)
  const { Api } = await import('./Api')

  const control = async <T>(method: string, name: string, body?: object): Promise<T> => {
    const answer = await fetch(`${url}/_control/${name}`, {
      method,
      headers: { 'Content-Type': 'application/json' },
      body: body && JSON.stringify(body),
    })
    const text = await answer.text()
    if (!answer.ok) throw new Error(text)
    return text && JSON.parse(text)
  }
  const log: string[] = []
  const screens: string[] = []
  const app = {
    epoch: new Epoch(),
    model: { session: { accessToken: 'owner-token' } },
    logger: { error: (line: string) => log.push(line) },
    logout() {
      this.epoch.end()
      this.model.session.accessToken = ''
    },
    navigateToWelcome: () => screens.push('Welcome'),
    navigateToBannedProfileScreen: () => screens.push('BannedProfileScreen'),
    dispose() {},
  }
  appProvider.setApplication(app as unknown as Application)

  return {
    app,
    api: new Api(),
    log,
    screens,
    stop,
    state: () => control<State>('GET', 'state'),
    requests: () => control<LoggedRequest[]>('GET', 'requests'),
    answerWith: (rule: object) => control('POST', 'rules', rule),
    async reset() {
      await control('POST', 'reset')
      app.epoch.end()
      app.model.session.accessToken = 'owner-token'
      log.length = 0
      screens.length = 0
    },
  }
}
