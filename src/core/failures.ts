import { ApiError } from '../api/ApiError'
import { appProvider } from './appProvider'

/**
 * For `catch`, which has to say what it means: a service that refuses or does not answer. Any other error is a mistake
 * of ours and goes on to whoever reports it.
 */
export const ofService =
  <T = undefined>(instead?: T) =>
  (error: unknown): T => {
    if (!ApiError.isApiError(error)) throw error
    return instead as T
  }

/** A phone's system and the libraries around it fail with whatever they like. It is written down. */
export const ofDevice =
  <T = undefined>(what: string, instead?: T) =>
  (error: unknown): T => {
    appProvider.application.logger.info(`${what}: not available`, error)
    return instead as T
  }
