import { ApiError } from '../../api/ApiError'
import { processErrorMessage } from '../../api/ServerTypes'
import { strings } from '../../translations'
import { withValue } from '../../translations/withMark'
import type { Application } from '../Application'
import { ofService } from '../failures'
import { thisMoment } from '../lateAnswers'
import { operations, unattended } from './operations'

/** Something that was offered to the user was refused to them. Whoever only reads learns of it by itself. */
const isRightLost = ({ httpStatus, apiHandler }: ApiError): boolean =>
  httpStatus === 403 && !apiHandler.startsWith('get')

/**
 * Only a refusal says that a change was not made. After any other failure only the server knows, and so it does when
 * what was to be changed is gone, or the right to change it: that may have happened by an earlier attempt.
 */
const leavesOpen = (error: unknown): boolean =>
  ApiError.isApiError(error) && (!ApiError.isRefusal(error) || ApiError.isGone(error) || isRightLost(error))

/** Without a network it is read as soon as that is back, whatever is open by then: stores outlive their screens. */
const readHeld = <Held>(app: Application, read: () => Promise<Held>): Promise<Held> =>
  app.missedReads.orAgain(read(), () => unattended(readHeld(app, read)))

/** Stores pass over what was asked for before another change of the user. Then it is asked for once more. */
const isSeen = async <Held>(
  app: Application,
  read: () => Promise<Held>,
  isMade: (held: Held) => boolean,
): Promise<boolean> => {
  const look = () => readHeld(app, read).then(isMade, ofService(false))
  const asked = thisMoment()
  return (await look()) || (thisMoment() !== asked && look())
}

export const errorsOperations = operations({
  /** Hears of every failed request before its caller does. */
  onApiError(error: ApiError, silent?: boolean): void {
    if (error.message && !silent) this.logger.error(error.message)
    // Some failures open a screen, and some are nobody's concern.
    processErrorMessage({ error, app: this })
    if (isRightLost(error)) unattended(this.loadRoles())
    if (!silent && !error.handled) throw error
  },

  /** When the change fails, `read` brings what the server holds, unless that is known. Its maker hears of the failure. */
  async orRead<T>(change: Promise<T>, read: () => Promise<unknown>): Promise<T> {
    try {
      return await change
    } catch (error) {
      if (leavesOpen(error)) unattended(readHeld(this, read))
      throw error
    }
  },

  /** The same for a change that shows in other places: they are read also once it is made. */
  async thenRead<T>(change: Promise<T>, read: () => Promise<unknown>): Promise<T> {
    const made = await this.orRead(change, read)
    unattended(read())
    return made
  },

  /**
   * A change that fails only if it was not made. Its answer may have been lost, and what is to go may be gone already:
   * `read` brings what the server holds, and `isMade` looks there.
   */
  async confirmed<T, Held>(
    change: Promise<T>,
    read: () => Promise<Held>,
    isMade: (held: Held) => boolean,
  ): Promise<T | undefined> {
    try {
      return await change
    } catch (error) {
      if (leavesOpen(error) && (await isSeen(this, read, isMade))) return undefined
      throw error
    }
  },

  /** For what does no harm when it arrives twice: nobody has to try again because an answer got lost. */
  async onceMore<T>(send: () => Promise<T>, isHarmless = () => true): Promise<T> {
    try {
      return await send()
    } catch (error) {
      if (!ApiError.isApiError(error) || ApiError.isAnswer(error) || !isHarmless()) throw error
      return send()
    }
  },

  /** Tells the user why something that they asked for has not happened, and what that was if they may have gone on. */
  showRefusal(error: unknown, what = ''): void {
    if (!ApiError.isApiError(error)) throw error
    const reason = this.reasonOf(error)
    this.showSnackMessageWithCloseIcon(what ? withValue(what, reason) : reason)
  },

  reasonOf(error: ApiError): string {
    return processErrorMessage({ error, app: this }) || strings('create_password.alert.description')
  },
})
