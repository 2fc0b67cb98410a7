/*
 * Each set is a constant object with a type of the same name made from its values, so one import
 * serves as both value and type. `as const` keeps the exact texts in the type instead of widening
 * them to string. Several records hand these objects to `oneOf`, which reads a value outside the
 * set as absent, so a new value from a service goes unnoticed until it is added here.
 */
import type { ValueOf } from '../../utils/ValueOf'

/** The closed sets of values that travel over the wire or are stored exactly as written here. */

export const RequestApiType = {
  BackendV1Api: 'v1',
  BackendV2Api: 'v2',
  Monetization: 'monetization',
  SocialActivityApi: 'social',
  LoggerApi: 'logger',
  ChatApi: 'chat',
} as const
export type RequestApiType = ValueOf<typeof RequestApiType>

/**
 * Both texts stand again in `SpaceGroupType`, so the kind of a space can be used as a filter
 * without conversion. Changing one here alone breaks that.
 */
export const SpaceType = { SelfEmployed: 'self_employed', Community: 'community' } as const
export type SpaceType = ValueOf<typeof SpaceType>

/** The kind filter of lists, map and feeds. All is empty because it sends nothing. */
export const SpaceGroupType = {
  All: '',
  SelfEmployed: 'self_employed',
  Community: 'community',
  Interesting: 'interesting',
  None: 'none',
} as const
export type SpaceGroupType = ValueOf<typeof SpaceGroupType>

export const SpaceAccessType = { Verified: 'verified', Public: 'public' } as const
export type SpaceAccessType = ValueOf<typeof SpaceAccessType>

export const SpaceMembershipRole = { Admin: 'admin', Member: 'member', Owner: 'owner' } as const
export type SpaceMembershipRole = ValueOf<typeof SpaceMembershipRole>

export const SpaceMembershipStatus = {
  Accepted: 'accepted',
  Processing: 'processing',
  Rejected: 'rejected',
  Pending: 'pending',
} as const
export type SpaceMembershipStatus = ValueOf<typeof SpaceMembershipStatus>

/**
 * Read in a `Complaint` and sent in `ComplaintRequestData`, so a changed text affects both
 * directions.
 */
export const ComplaintType = {
  Spam: 'spam',
  Fraud: 'fraud',
  Insult: 'insult',
  Sexual: 'sexual',
  Violence: 'violence',
  Terrorism: 'terrorism',
  Abuse: 'abuse',
} as const
export type ComplaintType = ValueOf<typeof ComplaintType>

/**
 * An unknown resolution is read as undefined and not as `New`, so the two must be told apart.
 */
export const ComplaintResolution = { New: 'new', Approved: 'approved', Declined: 'declined' } as const
export type ComplaintResolution = ValueOf<typeof ComplaintResolution>

/**
 * Mostly plurals, unlike the members of `Complaint`: "posts" does not find its `post`, nor "ads"
 * its `ad`. Of these texts only "chat" is also the name of a member there.
 */
export const ComplaintContentType = {
  Spaces: 'spaces',
  Chat: 'chat',
  Posts: 'posts',
  Ads: 'ads',
  Profile: 'profile',
} as const
export type ComplaintContentType = ValueOf<typeof ComplaintContentType>

/**
 * A post of another type, such as "advert", keeps its other members and only loses `type`.
 */
export const PostType = { Regular: 'regular', Repost: 'repost' } as const
export type PostType = ValueOf<typeof PostType>

export const TabType = { Posts: 'posts', Contacts: 'contacts', WorkSchedule: 'work_schedule' } as const
export type TabType = ValueOf<typeof TabType>

/** The tabs of a new space, in the order in which they are created and shown. */
export const AvailableTabsKeys = [TabType.Contacts, TabType.Posts, TabType.WorkSchedule] as const

/**
 * Singular where `ComplaintContentType` has plurals, so "post" and "posts" cannot stand in for
 * each other.
 */
export const SocialContentType = {
  Post: 'post',
  PostComment: 'post_comment',
  Advertising: 'advertising',
  Space: 'space',
} as const
export type SocialContentType = ValueOf<typeof SocialContentType>

/**
 * A refusal is "rejected" here but "declined" in `ComplaintResolution`.
 */
export const AmbassadorRequestStatus = { New: 'new', Accepted: 'accepted', Rejected: 'rejected' } as const
export type AmbassadorRequestStatus = ValueOf<typeof AmbassadorRequestStatus>

export const IdentityProviders = {
  Apple: 'apple',
  Facebook: 'facebook',
  Google: 'google',
  Twitter: 'twitter',
  None: '',
} as const
export type IdentityProviders = ValueOf<typeof IdentityProviders>

/**
 * The key and the text differ for calls: what travels is "flashcall".
 */
export const OtpMethod = { SMS: 'sms', CALL: 'flashcall' } as const
export type OtpMethod = ValueOf<typeof OtpMethod>

export const VersionTypesEnum = { Regular: 'regular', Important: 'important', Critical: 'critical' } as const
export type VersionTypesEnum = ValueOf<typeof VersionTypesEnum>

/** The "status" of the address look-ups' answers. */
export const ResponseStatus = {
  OK: 'OK',
  ZERO_RESULTS: 'ZERO_RESULTS',
  REQUEST_DENIED: 'REQUEST_DENIED',
  UNKNOWN_ERROR: 'UNKNOWN_ERROR',
} as const
export type ResponseStatus = ValueOf<typeof ResponseStatus>
