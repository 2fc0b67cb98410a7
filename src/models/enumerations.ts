import type { ValueOf } from '../utils/ValueOf'

/** Choices that screens and stores share. No service hears of them. */

/** The tabs of a space's page. */
export const ActiveTabs = {
  Posts: 'posts',
  Contacts: 'contacts',
  Info: 'info',
} as const
export type ActiveTabs = ValueOf<typeof ActiveTabs>

export const SpacesScreenViewMode = { List: 'list', Map: 'map' } as const
export type SpacesScreenViewMode = ValueOf<typeof SpacesScreenViewMode>

/** Interesting posts of the whole world, of today, or around the user. */
export const FeedListType = {
  GlobalList: 'GlobalList',
  TodayList: 'TodayList',
  UsersList: 'UsersList',
} as const
export type FeedListType = ValueOf<typeof FeedListType>

export const TopListType = { Profiles: 'profiles', Spaces: 'spaces' } as const
export type TopListType = ValueOf<typeof TopListType>

export const CallType = { Audio: 'AUDIO', Video: 'VIDEO' } as const
export type CallType = ValueOf<typeof CallType>

/** How far the connection of a call has come. */
export const CallState = {
  New: 'NEW',
  Connecting: 'CONNECTING',
  Established: 'ESTABLISHED',
  Failed: 'FAILED',
  Finished: 'FINISHED',
} as const
export type CallState = ValueOf<typeof CallState>

/** Where the sound of a call comes out. */
export const SpeakerOutput = { Ear: 'EAR', Loud: 'LOUD' } as const
export type SpeakerOutput = ValueOf<typeof SpeakerOutput>

/** The keys of opening hours, in the order in which they are shown. */
export const WorkscheduleDays = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const

/** Where a search for spaces looks. */
export const SearchType = { Near: 'NEAR', Everywhere: 'EVERYWHERE' } as const
export type SearchType = ValueOf<typeof SearchType>
