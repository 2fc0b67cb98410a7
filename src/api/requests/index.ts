/*
 * Merges the request tables of the single areas into one flat object, so that a caller needs only
 * a name to reach a request. Names must differ across the tables, because with two equal names the
 * table spread later replaces the entry of the earlier one.
 */
import { accountRequests } from './account'
import { advertisingRequests } from './advertising'
import { callsRequests } from './calls'
import { chatsRequests } from './chats'
import { complaintsRequests } from './complaints'
import { contactsRequests } from './contacts'
import { feedRequests } from './feed'
import { invitationsRequests } from './invitations'
import { mapRequests } from './map'
import { pointsRequests } from './points'
import { signInRequests } from './signIn'
import { spaceFormsRequests } from './spaceForms'
import { spacePageRequests } from './spacePage'
import { spacesRequests } from './spaces'
import { startRequests } from './start'
import { storiesRequests } from './stories'

/** Every request by its name. */
export const requests = {
  ...startRequests,
  ...signInRequests,
  ...accountRequests,
  ...complaintsRequests,
  ...invitationsRequests,
  ...contactsRequests,
  ...callsRequests,
  ...mapRequests,
  ...spacesRequests,
  ...spacePageRequests,
  ...spaceFormsRequests,
  ...chatsRequests,
  ...feedRequests,
  ...storiesRequests,
  ...advertisingRequests,
  ...pointsRequests,
}
/**
 * Derived from the object itself, so a request added to a table appears here with its parameters
 * without a second list to maintain.
 */
export type Requests = typeof requests
