import { ApiError } from '../api/ApiError'
import { list, type Of, oneOf, record, text } from '../api/records/shape'
import { calls } from '../platform/calls'
import { credentials } from '../platform/credentials'
import { push } from '../platform/push'
import { parseJson } from '../utils/parseJson'
import { appProvider } from './appProvider'
import { ofDevice } from './failures'
import { readWhenUnlocked } from './readWhenUnlocked'

const KEPT_AS = 'departures'

const services = { push: 'push', backend: 'backend', chats: 'chats', calls: 'calls' } as const

/** Who still takes this device for that of a user who has signed out, and what they have to hear. */
const Tie = record({
  to: oneOf(services),
  /** The device, as they know it. */
  id: text,
  userId: text,
  token: text,
})
type Tie = Of<typeof Tie>

const cuts: Record<keyof typeof services, (tie: Tie) => Promise<unknown>> = {
  push: async () => {
    await push.deleteToken()
    // Whatever has come since the sign-out was for that user too.
    await push.clearTray().catch(ofDevice('The tray'))
  },
  backend: ({ id = '', token = '' }) => appProvider.application.deleteDevice(id, token),
  chats: ({ id = '', userId = '', token = '' }) =>
    appProvider.application.model.getStreamClient.removeDevice(id, { userId, token }),
  calls: ({ token = '' }) => calls.endSession(token),
}

/** A refusal is an answer too: whoever asks again gets the same. A service that is down has not answered. */
const hasAnswered = (error: unknown): boolean => ApiError.isApiError(error) && !ApiError.isPassing(error)

/**
 * What ties this device to users who have signed out. Without a network a tie outlives the process, so it is kept in
 * the keychain, with the token that it takes, until the service has answered.
 */
export class Departures {
  private ties: Tie[] = []
  private readonly attempts = new Map<Tie, Promise<void>>()
  private reading?: Promise<void>

  add(...ties: Tie[]): void {
    this.ties.push(...ties)
    void this.keep()
    void this.finish()
  }

  /** Tries whatever has got no answer yet. Tells whether the device is free for the next user. */
  async finish(): Promise<boolean> {
    const now = this.ties.map(this.cut)
    await this.read()
    await Promise.all([...now, ...this.ties.map(this.cut)])
    return !this.ties.some(({ to }) => to === 'push' || to === 'backend')
  }

  /** Once for everybody who asks meanwhile. */
  private readonly cut = (tie: Tie): Promise<void> => {
    const attempt = this.attempts.get(tie) ?? this.attempt(tie).finally(() => this.attempts.delete(tie))
    this.attempts.set(tie, attempt)
    return attempt
  }

  private async attempt(tie: Tie): Promise<void> {
    try {
      if (tie.to) await cuts[tie.to](tie)
    } catch (error) {
      if (!hasAnswered(error)) return
    }
    this.ties = this.ties.filter(other => other !== tie)
    await this.keep()
  }

  /** What the last process left. */
  private read(): Promise<void> {
    this.reading ??= readWhenUnlocked(() => credentials.get(KEPT_AS)).then(
      kept => void this.ties.unshift(...(list(Tie)(parseJson(kept ?? '')) ?? [])),
      ofDevice('The credential store'),
    )
    return this.reading
  }

  private async keep(): Promise<void> {
    await this.read()
    const written = this.ties.length
      ? credentials.set(KEPT_AS, JSON.stringify(this.ties))
      : credentials.remove(KEPT_AS)
    await written.catch(ofDevice('The credential store'))
  }
}
