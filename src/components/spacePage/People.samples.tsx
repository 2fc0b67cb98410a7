/*
 * Builds the samples for the lists of people around a space and for the sheet about follows. Each
 * list sample comes from a factory that takes a `fill` callback, creates its list on the first
 * draw and lets the callback bring it into one state: full, empty, loading or failed. The states
 * are set directly, with invented server data or the setters, and not reached by loading.
 */
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { MembersList } from '../../models/spacePage/MembersList'
import { SpaceSubscribersList } from '../../models/spacePage/SpaceSubscribersList'
import { Space } from '../../models/spaces/Space'
import { Opening } from '../modals/Modals.samples'
import { createFollowsInfoSheet } from './FollowsInfoModal'
import { MembersView } from './MembersView'
import { SubscribersView } from './SubscribersView'
import { SubscriptionsView } from './SubscriptionsView'

const face = addressOf(require('../../../backend/media/people/01.jpg'))
const place = addressOf(require('../../../backend/media/places/cafe_avatar.jpg'))

const names = [
  'Emma Lind',
  'Benedikt Wolkenstein-Trostburg the Younger',
  'Anna Lund',
  'يوسف حداد',
  'Иван Петров',
]

/**
 * The index decides everything: 0 is the owner, 1 and 2 are admins, the rest members. Names repeat
 * after five, odd indexes have no picture, index 4 alone is banned, and 0, 3, 6 and so on have an
 * empty profession.
 */
const person = (at: number): Wire.SpaceMembership => {
  // What follows the first space becomes the last name, so index 1 gets a last name of three
  // words. The fallbacks do not come into play for indexes from 0 up, as the remainder stays
  // within `names`.
  const [first_name = '', ...rest] = (names[at % names.length] ?? '').split(' ')
  const user = {
    id: `${at}`,
    first_name,
    last_name: rest.join(' '),
    avatar: at % 2 ? '' : face,
    is_banned: at === 4,
  }
  return {
    id: `m${at}`,
    role: at === 0 ? 'owner' : at < 3 ? 'admin' : 'member',
    status: 'accepted',
    user: { ...user, profile_space: { id: `s${at}`, profession: at % 3 ? 'Baker' : '' } },
  }
}

/** A sample is drawn anew whenever a store changes, and its list has to outlive that. */
const once = <T,>(create: () => T) => {
  // Each call of `once` has its own value, created on the first draw and not while the module
  // loads; `members` needs that, since it reads `appProvider.application`.
  let made: T | undefined
  return (): T => {
    made ??= create()
    return made
  }
}

const members = (fill: (list: MembersList) => void) => {
  const list = once(() => {
    const { model } = appProvider.application
    // The viewer becomes user 0, whom `person` makes the owner, and space 5 gets the matching
    // membership `m0`. Both are in the model before the list for that space is built on it.
    model.profile.setFromApi({ id: '0' })
    model.spaces.addFromApi({ id: '5', type: 'community', membership: { id: 'm0', role: 'owner' } })
    const created = new MembersList(model, '5')
    fill(created)
    return created
  })
  return () => <MembersView list={list()} />
}

/**
 * Even indexes are profiles with a profession, odd ones communities with a category, and the last
 * is banned.
 */
const followers: Wire.SpaceSubscriber[] = names.map((name, at) => ({
  id: `${at}`,
  name,
  type: at % 2 ? 'community' : 'self_employed',
  avatar: at % 2 ? place : face,
  profession: at % 2 ? '' : 'Baker',
  categories: at % 2 ? [{ id: 'c', name: 'Coffee' }] : [],
  is_banned: at === 4,
}))

const spaces = (fill: (list: SpaceSubscribersList) => void) =>
  once(() => {
    const created = new SpaceSubscribersList('5', new Space({ id: '5', name: 'Lantern Coffee' }))
    fill(created)
    return created
  })

const subscribers = (fill: (list: SpaceSubscribersList) => void) => {
  const list = spaces(fill)
  // Id 1 belongs to the second of `followers`, a community.
  return () => <SubscribersView list={list()} newSubscriberId="1" />
}

const subscriptions = (fill: (list: SpaceSubscribersList) => void) => {
  const list = spaces(fill)
  return () => <SubscriptionsView list={list()} isProfile={false} />
}

interface Loaded {
  setLoading(loading: boolean): void
  setFailed(failed: boolean): void
  setSearchString(text: string): void
}
const loading = (list: Loaded) => list.setLoading(true)
const failed = (list: Loaded) => list.setFailed(true)

export const samples: Samples = {
  Members: {
    full: members(list => list.syncFromApi(Array.from({ length: 20 }, (_, at) => person(at)))),
    empty: members(list => {
      // One member is synced before the search, so the sample shows a search without a match and
      // not a space without members.
      list.syncFromApi([person(0)])
      list.setSearchString('Zoe')
    }),
    loading: members(loading),
    failed: members(failed),
  },
  Subscribers: {
    full: subscribers(list => list.syncFromApi(followers)),
    empty: subscribers(() => {}),
    loading: subscribers(loading),
    failed: subscribers(failed),
  },
  Subscriptions: {
    full: subscriptions(list => list.syncFromApi(followers)),
    empty: subscriptions(() => {}),
    loading: subscriptions(loading),
    failed: subscriptions(failed),
  },
  FollowsInfoModal: {
    full: () => (
      <Opening
        open={() =>
          createFollowsInfoSheet(
            new SpaceSubscribersList('5', new Space({ id: '5', name: 'Lantern Coffee' })),
          ).present()
        }
      />
    ),
  },
}
