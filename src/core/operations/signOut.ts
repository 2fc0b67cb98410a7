import type { ApiError } from '../../api/ApiError'
import { operations } from './operations'

export const signOutOperations = operations({
  onApiError(error: ApiError, silent?: boolean): void {
    if (error.message && !silent) this.logger.error(error.message)
  },

  /** The requests that still need the user's token leave first; then everything of the user ends. */
  logout(): void {
    this.epoch.end()
    this.model.clear()
  },
})
