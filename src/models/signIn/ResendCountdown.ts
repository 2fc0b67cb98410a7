import { reaction } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { currentTime } from '../../utils/currentTime'
import { TimerController } from '../TimerController'

/** Seconds until a code may be asked for again. */
const RESEND_AFTER = 60

/** How long the user waits before another one-time code may be asked for. */
export class ResendCountdown {
  readonly timer = new TimerController(RESEND_AFTER)
  /** When it ends by the clock: the timer stands still while the phone sleeps. */
  private endsAt = 0
  private stopFollowingApp?: () => void = undefined

  start(seconds = RESEND_AFTER): void {
    this.timer.setInitialSeconds(seconds)
    this.timer.start()
    this.endsAt = currentTime() + seconds * 1000
  }

  /** While the code is awaited, a return to the application brings the countdown up to date. */
  followApp(): void {
    const { appCtrl } = appProvider.application.model
    this.stopFollowingApp = reaction(
      () => appCtrl?.isAppInActiveStatus,
      isActive => isActive && this.update(),
    )
  }

  /** Somebody may have set the clock meanwhile. Nobody waits longer for that. */
  private update(): void {
    const left = Math.min(Math.trunc((this.endsAt - currentTime()) / 1000), this.timer.currentSeconds)
    if (left > 0) this.start(left)
    else this.timer.clear()
  }

  clear(): void {
    this.stopFollowingApp?.()
    this.timer.clear()
  }
}
