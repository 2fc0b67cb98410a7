import { appProvider } from '../../core/appProvider'
import { readWhenUnlocked } from '../../core/readWhenUnlocked'
import { credentials } from '../../platform/credentials'

/** What lets somebody act as the user. It lives in the device's credential store alone. */
const names = ['accessToken', 'refreshToken', 'chatToken'] as const
type SecretName = (typeof names)[number]
export type Secrets = Partial<Record<SecretName, string>>

const reportFailure = (error: unknown): void =>
  appProvider.application.logger.error('The credential store is not available', error)

/** An empty secret is erased. */
export const keepSecret = (name: SecretName, value: string): void => {
  const written = value ? credentials.set(name, value) : credentials.remove(name)
  written.catch(reportFailure)
}

/** Nothing when the store cannot be read on an unlocked phone: the user then counts as signed out. */
export const readSecrets = async (): Promise<Secrets> => {
  try {
    const values = await readWhenUnlocked(() => Promise.all(names.map(credentials.get)))
    return Object.fromEntries(names.map((name, at) => [name, values[at]]))
  } catch (error) {
    reportFailure(error)
    return {}
  }
}

/** The credential store outlives an uninstalled application. */
export const eraseSecrets = (): void => {
  for (const name of names) keepSecret(name, '')
}
