/*
 * Checks which rows the menu of a space offers to different viewers, and what happens after the
 * row for leaving is pressed. The first table compares complete lists of titles, so a row that is
 * added, dropped or moved shows up there. The second presses the row, confirms, and counts the
 * pages left in the navigator.
 */
import { expect, test } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { failure, startApplication } from '../../core/applicationForTests'
import { withNavigator } from '../../core/navigatorForTests'
import { getSpaceViewMenuItems } from './getSpaceViewMenuItems'

const role = (name: 'owner' | 'admin' | 'member') =>
  ({ membership: { id: 'm', role: name, status: 'accepted' } }) as const
/**
 * A membership that is not yet accepted gives no way to leave; the expected rows are those of a
 * guest.
 */
const asked = { membership: { id: 'm', role: 'member', status: 'processing' } } as const
const branded = { brands: [{ id: 'b', space_id: '9' }] }
const profile = { type: 'self_employed' } as const
const banned = { is_banned: true }

const edit = 'Edit business'
const apply = 'Brand application'
const write = 'Write to administrator'
const chat = 'Open chat'
const invite = 'Send an invitation to the community'
const leave = 'Leave community'

const start = (record: Partial<Wire.Space>, answers = {}) => {
  // By default getSpace never settles, so no answer can replace the record that a test has set up.
  // Answers passed in are spread last and win.
  const started = startApplication({ getSpace: () => new Promise(() => {}), ...answers })
  const { model } = started
  // Makes the space with id 10 the user's own, which the case of the user themself relies on.
  model.profile.setFromApi({ id: '1', profile_space_id: '10' })
  return { ...started, space: model.spaces.addFromApi({ id: '5', type: 'community', ...record }) }
}

test.each([
  [
    'the owner of a large community',
    { ...role('owner'), members_count: 1000 },
    [edit, 'Create a brand', apply, chat, 'Share', invite, 'Promote the community'],
  ],
  ['the owner of a blocked one', { ...role('owner'), ...banned }, [edit]],
  ['an administrator', role('admin'), [edit, apply, chat, 'Share', invite, leave]],
  ['a member', role('member'), [write, 'Share', invite, 'Block', 'Complain', leave]],
  ['a member of a blocked community', { ...role('member'), ...banned }, [leave]],
  ['a guest of a brand', branded, [write, 'Become a brand ambassador', 'Share', invite, 'Block', 'Complain']],
  [
    'a guest who has asked to represent it',
    { ...branded, brand_ambassador_request: { status: 'new' } },
    [write, 'Share', invite, 'Block', 'Complain'],
  ],
  ['somebody who has asked to join', asked, [write, 'Share', invite, 'Block', 'Complain']],
  ['a guest of a person on the map', { ...profile, enabled: true }, ['Route', 'Share', 'Block', 'Complain']],
  ['a guest of a hidden person', profile, ['Share', 'Block', 'Complain']],
  ['the user themself', { ...profile, id: '10' }, [edit, chat, 'Share']],
] as [string, Partial<Wire.Space>, string[]][])('what %s may do', (_, record, titles) => {
  const { space } = start(record)
  expect(getSpaceViewMenuItems(space).map(({ title }) => title)).toEqual(titles)
})

/**
 * Here back is the number of pages that leaving takes off the navigator.
 */
const leaving = [
  { says: 'leads back from the page of a blocked space', back: 1 },
  { says: 'stays where the user follows the space', record: { is_favorite: true }, back: 0 },
  { says: 'stays in a list', options: { fromList: true }, back: 0 },
  { says: 'stays when it is refused', answers: { leaveSpace: failure(500) }, back: 0 },
]
test.each(leaving)('leaving $says', async ({ record, options, answers, back }) => {
  const started = start({ ...role('member'), ...banned, ...record }, { leaveSpace: undefined, ...answers })
  const { app, space, sent } = started
  const { entries } = withNavigator(started)
  app.navigateToTab('Space', { spaceId: '5' }, '5')
  let confirm: (() => unknown) | undefined
  app.modalRenderers = {
    confirmRenderer: (_: unknown, config: { onConfirm: () => unknown }) => {
      confirm = config.onConfirm
      return () => null
    },
  } as never
  // Leaving is the last row, hence at(-1). Pressing it must send nothing until the captured
  // onConfirm is called.
  getSpaceViewMenuItems(space, options).at(-1)?.onPress()
  expect(sent).toEqual([])
  confirm?.()
  // Lets the promises started by confirming run before the result is read.
  await new Promise(setImmediate)
  expect(sent[0]).toEqual(['leaveSpace', { id: '5' }])
  // Two pages are open beforehand, so back 1 leaves one and back 0 leaves both.
  expect(entries()).toHaveLength(2 - back)
})
