import { ApiError } from '../../api/ApiError'
import type { Application } from '../Application'

/** A family of facade operations. Inside it `this` is the whole facade. */
export const operations = <T>(family: T & ThisType<Application>): T => family

/** For requests that nobody waits for. The facade's error handler has reported their failures already. */
export const unattended = (work: Promise<unknown>): void => {
  work.catch(error => {
    if (!ApiError.isApiError(error)) throw error
  })
}
