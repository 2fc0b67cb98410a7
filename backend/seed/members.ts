/*
 * Decides who is a member of which community and which space follows which. Both functions draw
 * from the shared chance and use the same falling curve, so that a few places are crowded and
 * others nearly empty. Communities of the first resident are treated apart: they get a fixed
 * crowd, and two of them also get applicants who are not accepted yet.
 */
import type { Follow, Membership, Space, User } from '../state.ts'
import type { Chance } from './chance.ts'
import type { Townsfolk } from './Townsfolk.ts'

/** A few places draw most people. */
const pull = (at: number) => 1 / (1 + (at % 17) / 3)

/**
 * Applies to the number a member has in the crowd, which starts at 1. Counting from 0 would make
 * the first person of each crowd an administrator, since 0 % 9 is 0.
 */
const administratorEvery = 9

/** Who belongs to which place. Two places of the first account have people waiting at the door. */
export const join = (chance: Chance, { spaces, residents, memberships }: Townsfolk): Membership[] => {
  // A copy, so that the town's own list doesn't grow with the members added here.
  const joined = [...memberships]
  const add = (space: Space, { id: user_id }: User, place: number, status: Membership['status']) => {
    // The padded number keeps ids of one space equally long: the seventh member of space 12 gets
    // 12007.
    const id = `${space.id}${String(place).padStart(3, '0')}`
    // Somebody still waiting stays a plain member, even with a number that divides by nine.
    const role = status === 'accepted' && place % administratorEvery === 0 ? 'admin' : 'member'
    joined.push({ id, space_id: space.id, user_id, role, status, getstream_chat_id: `membership-${id}` })
  }
  const places = spaces.filter(({ type }) => type === 'community')
  let doors = 0
  places.forEach((space, at) => {
    const others = residents.filter(({ id }) => id !== space.user_id)
    const isOwners = space.user_id === residents[0]?.id
    const count = isOwners ? 30 : Math.ceil(pull(at) * chance.between(8, 30))
    const crowd = chance.some(others, count)
    // The counter moves only for the first resident's places, because && stops before it for
    // others. So the first two of those get three applicants each, wherever they stand in the
    // list.
    const waiting = isOwners && doors++ < 2 ? 3 : 0
    crowd.forEach((user, place) => {
      // The last of the crowd are the ones who wait. In a crowd of 30 with three waiting, numbers
      // 1 to 27 are accepted, with 9, 18 and 27 as administrators, and 28 to 30 are processing.
      add(space, user, place + 1, place < crowd.length - waiting ? 'accepted' : 'processing')
    })
  })
  return joined
}

/** People follow most, places a few of their neighbours. */
export const follow = (chance: Chance, { spaces }: Townsfolk): Follow[] => {
  const [people, places] = ['self_employed', 'community'].map(kind =>
    spaces.filter(({ type }) => type === kind),
  )
  // Rounding down can leave a space without any people: at index 16 the pull is about 0.16, and 3
  // × 0.16 gives 0. A space that draws itself is removed after the draw, so it ends up with one
  // follower fewer and not with a replacement.
  return spaces.flatMap((space, at) =>
    [
      ...chance.some(people ?? [], Math.floor(pull(at) * chance.between(3, 36))),
      ...chance.some(places ?? [], chance.between(0, 4)),
    ]
      .filter(follower => follower !== space)
      .map(follower => ({ space_id: space.id, follower_space_id: follower.id })),
  )
}
