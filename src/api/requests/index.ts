import { accountRequests } from './account'

/** Every request by its name. */
export const requests = { ...accountRequests }
export type Requests = typeof requests
