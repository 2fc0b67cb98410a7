import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { Pluralize } from '../../translations/pluralize'
import type { Space } from './Space'

interface Counted {
  of: 'membersCount' | 'followersCount' | 'followsCount'
  /** For one, a few and many of them. */
  nouns: [one: string, few: string, many: string]
  /** Shows the people behind the number. */
  show: 'navigateToMembers' | 'navigateToSubscribers' | 'navigateToSubscriptions'
}

const counters: Counted[] = [
  {
    of: 'membersCount',
    nouns: ['common.member.one', 'common.member.few', 'common.member.other'],
    show: 'navigateToMembers',
  },
  {
    of: 'followersCount',
    nouns: ['common.subscriber.one', 'common.subscriber.few', 'common.subscriber.other'],
    show: 'navigateToSubscribers',
  },
  {
    of: 'followsCount',
    nouns: ['common.favorite.one', 'common.favorite.many', 'common.favorite.other'],
    show: 'navigateToSubscriptions',
  },
]

export interface SpaceCounter {
  id: string
  count: number
  noun: string
  open(): void
}

/** Who belongs to a space, who follows it and whom it follows. A person has no members. */
export const spaceCounters = (space: Space, isProfile: boolean): SpaceCounter[] =>
  counters.slice(isProfile ? 1 : 0).map(({ of, nouns, show }) => ({
    id: of,
    count: space[of],
    noun: strings(Pluralize(space[of], ...nouns)),
    open() {
      const { application } = appProvider
      if (seesPeople(space)) application[show](space)
      else if (isProfile) application.showJoinProfileModal()
      else application.showJoinSpaceModal()
    },
  }))

/** Whoever belongs to a space sees its people; those of a person are seen by followers too. */
const seesPeople = ({ hasAdminRules, isMember, isSelfEmployed, isFollowed }: Space): boolean =>
  hasAdminRules || isMember || (isSelfEmployed && isFollowed)
