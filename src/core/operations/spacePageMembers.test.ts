/*
 * Plays a small server that holds one role for each user, and runs changes of members and of
 * ownership against it. `roles` is the server's truth: reads of the members are built from it and
 * accepted changes are written to it, so a test that alters it directly plays somebody else's
 * change. The tests then compare three things: the roles on the server, the list the user sees,
 * and the message they are told.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { SpaceMembershipRole, Wire } from '../../api/ServerTypes'
import { getMemberMenuItems } from '../../models/spacePage/getMemberMenuItems'
import { MembersList } from '../../models/spacePage/MembersList'
import { OwnershipTransfer } from '../../models/spacePage/OwnershipTransfer'
import { failure, startApplication } from '../applicationForTests'

// One test installs fake timers and does not put the real ones back itself.
beforeEach(() => void vi.useRealTimers())

/**
 * `undefined` stands for somebody who has left: the list omits them, and a change of their role is
 * answered with 404.
 */
type Roles = Record<string, SpaceMembershipRole | undefined>

/** A community whose server knows the role of each member, and refuses what a test tells it to. */
const start = async (roles: Roles, refusals: Record<number, Error> = {}) => {
  // Counts the role changes from 1, and `refusals` is keyed by that number: `{ 2: failure(500) }`
  // lets the first change through and refuses the second.
  let changes = 0
  const read = { refusal: undefined as Error | undefined }
  const started = startApplication({
    // This read stays pending unless a test replaces it, so by default the roles come from the
    // list of members alone.
    getSpace: () => new Promise(() => {}),
    getSpaceMembers: () =>
      read.refusal ??
      Object.entries(roles).flatMap(([id, role]) =>
        role
          ? { id: `m${id}`, role, status: 'accepted', user: { id, first_name: id, last_name: 'Lund' } }
          : [],
      ),
    updateMembership: ({ id, membership }: { id: string; membership: { role: SpaceMembershipRole } }) => {
      // A refused change returns before `roles` is touched, so a refusal here means that the
      // server has changed nothing.
      const refusal = refusals[++changes]
      if (refusal) return refusal
      const user = id.slice(1)
      if (!roles[user]) return failure(404)
      roles[user] = membership.role
      return undefined
    },
  })
  const { app, model } = started
  model.profile.setFromApi({ id: 'Emma' })
  const list = new MembersList(model, '5')
  await app.getSpaceMembers(list)
  const member = (id: string) => {
    const found = list.get(`m${id}`)
    if (!found) throw new Error(`${id} is no member`)
    return found
  }
  return { ...started, list, roles, read, member }
}

/**
 * Tests pass a copy, since the server writes into the roles it is given and this object also
 * serves as the expected outcome.
 */
const owner = { Emma: 'owner', Ben: 'admin', Carl: 'member' } as const

test.each([
  ['owner', 'admin', 2, ['Remove from administrators', 'Make owner', 'Remove from community']],
  ['owner', 'member', 2, ['Make administrator', 'Make owner', 'Remove from community']],
  ['owner', 'member', 3, ['Make owner', 'Remove from community']],
  ['admin', 'owner', 2, []],
  ['admin', 'admin', 2, ['Remove from administrators']],
  ['admin', 'member', 2, ['Make administrator', 'Remove from community']],
  ['member', 'admin', 2, []],
  [undefined, 'member', 2, []],
] as const)('to %s a %s in a community run by %d is offered: %j', async (viewer, role, ruling, offered) => {
  const roles: Roles = { Emma: viewer, Ben: role }
  const isRuling = (name?: string) => name === 'owner' || name === 'admin'
  // Fills up with administrators until `ruling` people run the community. With an owner, a member
  // and 3, the count starts at 1, so `Admin1` and `Admin2` are added.
  for (let at = Object.values(roles).filter(isRuling).length; at < ruling; at++) roles[`Admin${at}`] = 'admin'
  const { list, member } = await start(roles)
  // Those whom a search leaves out count too.
  list.setSearchString('ben l')
  expect([...list.administrators, ...list.users]).toEqual([member('Ben')])
  expect(getMemberMenuItems(list, member('Ben')).map(({ title }) => title)).toEqual(['Message', ...offered])
})

test('a community is passed on, and its former owner helps to run it', async () => {
  const { app, list, model, roles, member } = await start({ ...owner })
  await app.passOwnershipOn(list, member('Ben'))
  expect(roles).toEqual({ Emma: 'admin', Ben: 'owner', Carl: 'member' })
  // The list is read again without `passOwnershipOn` waiting for it.
  await vi.waitFor(() => expect(list.viewer?.role).toBe('admin'))
  expect([model.ownershipTransfer.former, model.snacksCtrl.message]).toEqual([undefined, ''])
})

test.each([
  ['the first step is refused', { 1: failure(422) }],
  ['the second step is refused', { 2: failure(500) }],
  ['the network is lost in between', { 2: failure() }],
])('the owner stays the owner when %s, and hears it', async (_, refusals) => {
  const { app, list, model, roles, member } = await start({ ...owner }, refusals)
  await app.passOwnershipOn(list, member('Ben'))
  // When the second step fails, Emma has already been made an administrator by the first. Only a
  // third change, which gives the role back to her, makes the roles equal again.
  expect(roles).toEqual(owner)
  expect(model.snacksCtrl.message).toContain('You are still its owner')
  expect(model.ownershipTransfer.former).toBeUndefined()
})

test('so it is when the next owner has left meanwhile', async () => {
  const { app, list, roles, member } = await start({ ...owner })
  const ben = member('Ben')
  roles.Ben = undefined
  await app.passOwnershipOn(list, ben)
  expect(roles.Emma).toBe('owner')
  await vi.waitFor(() => expect(list.list.map(({ id }) => id)).toEqual(['mEmma', 'mCarl']))
})

test('a community without an owner gets the former one back as soon as the server answers', async () => {
  // Must come before the start, so that the timer of the later attempt is a fake one too.
  vi.useFakeTimers()
  const { app, list, model, roles, read, member } = await start({ ...owner }, { 2: failure() })
  // With the members unreadable as well, the application cannot find out whether Ben became the
  // owner, so it must not give the role back yet.
  read.refusal = failure()
  await app.passOwnershipOn(list, member('Ben'))
  expect(roles.Emma).toBe('admin')
  expect(model.snacksCtrl.message).toContain('as soon as the server answers')

  // The application may have ended meanwhile.
  const restored = new OwnershipTransfer()
  // The round trip through JSON shows that the pending transfer survives as plain text.
  restored.load(JSON.parse(JSON.stringify(model.ownershipTransfer.serialize())))
  expect(restored.former).toEqual(model.ownershipTransfer.former)

  read.refusal = undefined
  await vi.advanceTimersByTimeAsync(10_000)
  expect([roles.Emma, model.ownershipTransfer.former]).toEqual(['owner', undefined])
})

test('an answer that got lost takes nothing from the new owner', async () => {
  const { app, list, model, roles, member } = await start({ ...owner }, { 2: failure() })
  const passing = app.passOwnershipOn(list, member('Ben'))
  // Set while the first change is still under way. The second is then answered with a failure
  // although Ben already is the owner, just as if only its answer had been lost. Awaiting
  // `passing` first would let Emma be made owner again.
  roles.Ben = 'owner'
  await passing
  expect(roles).toMatchObject({ Emma: 'admin', Ben: 'owner' })
  expect(model.snacksCtrl.message).toBe('')
})

test('whoever changes one member after another waits for nobody, and no change is lost', async () => {
  const { app, list, roles, answers, member } = await start({ ...owner, Dora: 'member' })
  const answer: Record<string, () => void> = {}
  answers.removeMembership = ({ id }: { id: string }) =>
    new Promise<void>(resolve => {
      answer[id] = () => {
        roles[id.slice(1)] = undefined
        resolve()
      }
    })
  const [carl, dora] = [member('Carl'), member('Dora')]
  const removals = [carl, dora, carl].map(one => app.removeMember(list, one))
  // Both requests are out before either is answered, so Dora's removal does not wait for Carl's.
  await vi.waitFor(() => expect(Object.keys(answer)).toEqual(['mCarl', 'mDora']))
  answer.mDora?.()
  await vi.waitFor(() => expect([carl.isChanging, list.has('mDora')]).toEqual([true, false]))
  answer.mCarl?.()
  // Carl's removal was asked for twice. A second request for him would leave a promise that nobody
  // resolves, and this line would never finish.
  await Promise.all(removals)
  await vi.waitFor(() => expect(list.ids).toEqual(['mEmma', 'mBen']))
})

test.each([[['Carl']], [['Carl', 'Dora']]])(
  'of two removals at once, those of %s are found though their answers got lost',
  async lost => {
    const { app, list, model, roles, answers, member } = await start({ ...owner, Dora: 'member' })
    const readings: (() => void)[] = []
    const { getSpaceMembers: read } = answers as { getSpaceMembers: () => unknown }
    // Holds each reading back until the test releases it; its content is made only then, from the
    // roles at that time.
    answers.getSpaceMembers = () => new Promise(resolve => readings.push(() => resolve(read())))
    answers.removeMembership = ({ id }: { id: string }) => {
      const name = id.slice(1)
      // The removal takes effect before the failure is returned: the answer is lost, not the
      // change.
      roles[name] = undefined
      return lost.includes(name) ? failure() : undefined
    }
    const removals = ['Carl', 'Dora'].map(name => app.removeMember(list, member(name)))
    await vi.waitFor(() => expect(readings).toHaveLength(2))
    answers.getSpaceMembers = read
    for (const answer of readings) {
      answer()
      // Lets the application deal with one reading before the next arrives.
      await new Promise(setImmediate)
    }
    await Promise.all(removals)
    await vi.waitFor(() => expect(list.ids).toEqual(['mEmma', 'mBen']))
    expect(model.snacksCtrl.message).toBe('')
  },
)

test('what is refused is said, and the list shows how things are', async () => {
  const { app, list, model, roles, member } = await start({ ...owner }, { 1: failure(403) })
  roles.Emma = 'member'
  await app.changeMemberRole(list, member('Carl'), 'admin')
  expect(model.snacksCtrl.message).not.toBe('')
  await vi.waitFor(() => expect(list.viewer?.role).toBe('member'))
  // As a plain member Emma is offered `Message` alone; as the owner she would see more.
  expect(getMemberMenuItems(list, member('Carl'))).toHaveLength(1)
})

test('whoever reads in the list that they have another role finds it on the page too', async () => {
  const { app, list, model, roles, answers, sent } = await start({ Emma: 'member', Ben: 'owner' })
  const as = (role: SpaceMembershipRole) => ({
    id: '5',
    membership: { id: 'mEmma', role, status: 'accepted' },
  })
  const space = model.spaces.addFromApi({ ...as('member'), type: 'community' } as Wire.Space)
  await app.getSpaceMembers(list)
  // The list and the space agree on the role here, so there is no reason to read the space. Once
  // they differ, it is read and `isOwner` follows.
  expect(sent.some(([name]) => name === 'getSpace')).toBe(false)
  Object.assign(roles, { Emma: 'owner', Ben: 'admin' })
  answers.getSpace = as('owner')
  await app.getSpaceMembers(list)
  await vi.waitFor(() => expect(space.isOwner).toBe(true))
})
