import { makeAutoObservable } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { CONNECTY_CUBE_CONFIG } from '../../core/config'
import type { Root } from '../../core/Root'
import { calls } from '../../platform/calls'
import type { CallsUser } from '../../platform/calls/types'

const FIRST_PAUSE = 1000
const LONGEST_PAUSE = 60_000

/** Keeps the signed-in user's line to the calls service open, over which calls reach them. */
export class ConnectyCubeAuthController {
  readonly model: Root
  isConnected = false
  private attempt?: Promise<void> = undefined
  private pause = FIRST_PAUSE
  private cancelNext = () => {}

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, 'attempt' | 'pause' | 'cancelNext'>(
      this,
      { model: false, attempt: false, pause: false, cancelNext: false },
      { autoBind: true },
    )
  }

  init(): void {
    calls.init({ ...CONNECTY_CUBE_CONFIG, onLost: this.onLost })
    appProvider.application.missedReads.onRepeat(() => void this.connect())
  }

  setConnected(isConnected: boolean): void {
    this.isConnected = isConnected
  }

  /** Settles when the attempt does. One that fails is followed by another, later and later. */
  connect(): Promise<void> {
    if (!calls.isPossible || !this.model.session.isAuthorized || this.isConnected) return Promise.resolve()
    this.attempt ??= this.openLine()
    return this.attempt
  }

  private async openLine(): Promise<void> {
    const { epoch, logger, getUnknownCallers } = appProvider.application
    const { session, device } = this.model
    this.cancelNext()
    try {
      await epoch.guard(calls.signIn(session.accessToken))
      this.setConnected(true)
      this.pause = FIRST_PAUSE
      this.model.callServiceController.onLine()
      void getUnknownCallers()
      calls.forgetDevice(device.udid).catch(error => logger.warn('Can not delete push subscriptions', error))
    } catch (error) {
      logger.warn('Can not connect to ConnectyCube', error)
      this.cancelNext = epoch.later(() => void this.connect(), this.pause)
      this.pause = Math.min(this.pause * 2, LONGEST_PAUSE)
    }
    this.attempt = undefined
  }

  private onLost(): void {
    this.setConnected(false)
    void this.connect()
  }

  /** The external id is the user's id in this application. Nothing for somebody whom the service does not know. */
  async findUserByExternalId(externalId: string): Promise<CallsUser | undefined> {
    return this.findUser({ externalId })
  }

  findUser(by: { id: number } | { externalId: string }): Promise<CallsUser | undefined> {
    return appProvider.application.epoch.guard(this.connect().then(() => calls.findUser(by)))
  }

  /** Leaves a session behind, which is to be ended when there is a network. */
  logout(): string | undefined {
    const session = calls.signOut()
    this.clear()
    return session
  }

  clear(): void {
    this.isConnected = false
    this.attempt = undefined
    this.pause = FIRST_PAUSE
  }
}
