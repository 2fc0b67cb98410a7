import { ActiveTabs } from '../enumerations'
import type { Space } from '../spaces/Space'

/** What decides how the page of a space looks to the user. */
export interface PageFacts {
  space: Space
  /** The space or its posts have not come yet. */
  isAwaited: boolean
  /** Nothing has come but what lists know, and nothing is on its way. */
  hasFailed: boolean
  /** The server knows no such space any more. */
  isGone: boolean
  /** The server does not show it to the user. */
  isClosed: boolean
  /** There are posts to show, or nobody can tell yet. */
  hasPosts: boolean
  /** The user's own page shows what the user is interested in. */
  hasInterests: boolean
}

type Bar = 'own' | 'person' | 'place' | 'blockedPerson' | 'blockedPlace' | 'deletedPerson' | 'deletedPlace'

const showsPosts = ({ space, hasPosts }: PageFacts) => space.hasAdminRules || hasPosts

/** The variants of a page, and the bar on top of each. The first that holds is shown; only the last has tabs. */
const variants = {
  banned: {
    holds: ({ space }) => space.isBanned,
    bar: { person: 'blockedPerson', place: 'blockedPlace' },
  },
  deleted: {
    holds: ({ space, isGone }) => isGone || space.deleted,
    bar: { person: 'deletedPerson', place: 'deletedPlace' },
  },
  failed: { holds: ({ hasFailed }) => hasFailed, bar: { person: 'person', place: 'place' } },
  private: {
    holds: ({ space, isAwaited, isClosed }) =>
      isClosed ||
      (!isAwaited && space.isSelfEmployed && !space.isOwnSpace && !space.isFavorite && !space.isPublic),
    bar: { person: 'person', place: 'place' },
  },
  empty: {
    holds: page => !page.isAwaited && !page.space.hasInfo && !page.space.isValidContacts && !showsPosts(page),
    bar: { person: 'person', place: 'place' },
  },
  full: { holds: () => true, bar: { person: 'person', place: 'place' } },
} as const satisfies Record<string, { holds: (page: PageFacts) => boolean; bar: { person: Bar; place: Bar } }>
export type PageVariant = keyof typeof variants

export const pageVariant = (page: PageFacts): PageVariant => {
  const names = Object.keys(variants) as PageVariant[]
  return names.find(name => variants[name].holds(page)) ?? 'full'
}

export const pageBar = (page: PageFacts): Bar => {
  const { space } = page
  const bar = variants[pageVariant(page)].bar[space.isSelfEmployed ? 'person' : 'place']
  return bar === 'person' && space.isOwnSpace ? 'own' : bar
}

interface PageTab {
  id: ActiveTabs
  /** The key of its title. */
  text: string
}

/** The tabs that have something to show. */
export const getTabsList = (page: PageFacts): PageTab[] => {
  const { space, hasInterests } = page
  const hasInfo = space.description !== '' || (space.isOwnSpace && hasInterests)
  const tabs: [isShown: boolean, id: ActiveTabs, text: string][] = [
    [showsPosts(page), ActiveTabs.Posts, 'common.posts'],
    [hasInfo, ActiveTabs.Info, space.isSelfEmployed ? 'common.data' : 'common.description'],
    [space.isValidContacts && !space.isOwnSpace, ActiveTabs.Contacts, 'common.contacts'],
  ]
  return tabs.flatMap(([isShown, id, text]) => (isShown ? { id, text } : []))
}

/** The tab that the user has chosen. Without posts a person is shown by a description, a place by its contacts. */
export const shownTab = (page: PageFacts, chosen: ActiveTabs): ActiveTabs | undefined => {
  const ids = getTabsList(page).map(({ id }) => id)
  const inPlaceOfPosts = page.space.hasInfo ? ActiveTabs.Info : ActiveTabs.Contacts
  return [chosen, inPlaceOfPosts].find(id => ids.includes(id)) ?? ids[0]
}

/** A server that does not say who follows a space leaves the way to the list of followers open. */
export const seemsFollowed = ({ followedByViewer }: Space): boolean => !followedByViewer?.empty

/** What a visitor can do about belonging to a place. */
export const membershipAction = (space: Space): 'join' | 'cancel' | 'chat' | undefined => {
  if (space.isOwner || space.isOwnSpace) return undefined
  if (space.isGuest) return 'join'
  return space.membershipProcessing ? 'cancel' : 'chat'
}
