import { accountRequests } from './account'
import { advertisingRequests } from './advertising'
import { feedRequests } from './feed'
import { spaceRequests } from './spaces'

/** Every request by its name. */
export const requests = { ...accountRequests, ...spaceRequests, ...feedRequests, ...advertisingRequests }
export type Requests = typeof requests
