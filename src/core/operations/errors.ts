import { ApiError } from '../../api/ApiError'
import { processErrorMessage } from '../../api/ServerTypes'
import { strings } from '../../translations'
import { ofService } from '../failures'
import { operations, unattended } from './operations'

/** Something that was offered to the user was refused to them. Whoever only reads learns of it by itself. */
const isRightLost = ({ httpStatus, apiHandler }: ApiError): boolean =>
  httpStatus === 403 && !apiHandler.startsWith('get')

export const errorsOperations = operations({
  /** Hears of every failed request before its caller does. */
  onApiError(error: ApiError, silent?: boolean): void {
    if (error.message && !silent) this.logger.error(error.message)
    // Some failures open a screen, and some are nobody's concern.
    processErrorMessage({ error, app: this })
    if (isRightLost(error)) unattended(this.loadRoles())
    if (!silent && !error.handled) throw error
  },

  /**
   * For changes that have failed. Only a refusal says that nothing is changed: after any other failure `read` brings
   * what the server holds, and so it does when somebody else has deleted what was to be changed.
   */
  readUnlessRefused(error: unknown, read: () => Promise<unknown>): void {
    if (ApiError.isGone(error) || (ApiError.isApiError(error) && !ApiError.isRefusal(error)))
      unattended(read())
  },

  /** The same around the change itself. Whoever makes it hears of the failure. */
  async orRead<T>(change: Promise<T>, read: () => Promise<unknown>): Promise<T> {
    try {
      return await change
    } catch (error) {
      this.readUnlessRefused(error, read)
      throw error
    }
  },

  /**
   * A change that fails only if it was not made. Its answer may have been lost, and what is to go may be gone already:
   * `isMade` asks the server.
   */
  async confirmed<T>(change: Promise<T>, isMade: () => Promise<boolean>): Promise<T | undefined> {
    try {
      return await change
    } catch (error) {
      if (!ApiError.isApiError(error)) throw error
      const isKnown = ApiError.isRefusal(error) && !ApiError.isGone(error)
      if (isKnown || !(await isMade().catch(ofService(false)))) throw error
      return undefined
    }
  },

  /** Tells the user why something that they asked for has not happened. */
  showRefusal(error: unknown): void {
    if (!ApiError.isApiError(error)) throw error
    this.showSnackMessageWithCloseIcon(this.reasonOf(error))
  },

  reasonOf(error: ApiError): string {
    return processErrorMessage({ error, app: this }) || strings('create_password.alert.description')
  },
})
