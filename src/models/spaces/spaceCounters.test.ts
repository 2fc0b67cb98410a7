/*
 * Checks what a tap on each counter of a space opens for different viewers, and which form its
 * noun takes. The first test puts recorders in place of the application's navigation and modal
 * methods, opens the counters in order and compares the recorded names. The second reads the nouns
 * in Russian, where one, few and many differ.
 */
import { expect, test } from 'vitest'
import { SpaceType, type Wire } from '../../api/ServerTypes'
import { startApplication } from '../../core/applicationForTests'
import { appProvider } from '../../core/appProvider'
import { setI18nConfig } from '../../translations'
import '../../translations/everyLanguageForTests'
import { Space } from './Space'
import { spaceCounters } from './spaceCounters'

type Viewed = Omit<Wire.Space, 'id'>

const community: Viewed = { type: SpaceType.Community }
const person: Viewed = { type: SpaceType.SelfEmployed }
const as = (membership: Omit<Wire.SpaceMembership, 'id'>) => ({ membership: { id: '1', ...membership } })
const followed = { followed_by_viewer: [{ id: '9' }] }

const lists = ['navigateToMembers', 'navigateToSubscribers', 'navigateToSubscriptions'] as const
/**
 * Profiles leave out the members counter, so their expected lists have two names rather than
 * three.
 */
const [, ...listsOfPerson] = lists
const [joinSpace, joinProfile] = ['showJoinSpaceModal', 'showJoinProfileModal'] as const

// isProfile decides the number of counters and which modal invites the viewer to join. Whether
// following is enough to see people depends on the space's own type instead, so a follower of a
// community still gets the modal.
test.each<[viewer: string, space: Viewed, isProfile: boolean, opened: readonly string[]]>([
  ['a guest of a community', community, false, [joinSpace, joinSpace, joinSpace]],
  [
    'somebody whose request waits',
    { ...community, ...as({ status: 'pending' }) },
    false,
    [joinSpace, joinSpace, joinSpace],
  ],
  ['a follower of a community', { ...community, ...followed }, false, [joinSpace, joinSpace, joinSpace]],
  ['a member of a community', { ...community, ...as({ status: 'accepted' }) }, false, lists],
  ['an admin of a community', { ...community, ...as({ role: 'admin' }) }, false, lists],
  ['a guest of a person', person, true, [joinProfile, joinProfile]],
  ['a follower of a person', { ...person, ...followed }, true, listsOfPerson],
  ['the person', { ...person, user_id: '1', ...as({ role: 'owner' }) }, true, listsOfPerson],
  ['a guest of a community that is shown as a person', community, true, [joinProfile, joinProfile]],
])('what the counters open for %s', (_viewer, space, isProfile, expected) => {
  const opened: string[] = []
  const watched = [...lists, joinSpace, joinProfile].map(name => [name, { value: () => opened.push(name) }])
  // The recorders become own properties that hide the real methods, while everything else is
  // inherited from the started application. The counters look the application up when opened, so
  // it must be set before the loop.
  appProvider.setApplication(Object.create(startApplication().app, Object.fromEntries(watched)))
  for (const { open } of spaceCounters(new Space({ id: '7', ...space }), isProfile)) open()
  expect(opened).toEqual(expected)
})

test('every noun takes the form of its own number', () => {
  setI18nConfig(['ru'])
  startApplication()
  const nouns = (count: number) =>
    spaceCounters(
      new Space({ id: '7', members_count: count, followers_count: count, follows_count: count }),
      false,
    ).map(({ noun }) => noun)
  // Rows stand for the numbers 1, 2 and 5, columns for members, followers and follows.
  expect([1, 2, 5].map(nouns)).toEqual([
    ['Участник', 'подписчик', 'подписка'],
    ['участника', 'подписчика', 'подписки'],
    ['участников', 'подписчиков', 'подписок'],
  ])
})
