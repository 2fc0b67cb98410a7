/*
 * Gives a selection of spaces a few recent stories each and decides who has seen them. Stories are
 * made space by space, so those of one space stand next to each other, oldest first. The search
 * for what the first account has seen relies on that order. Views of other residents are drawn by
 * chance, and the first resident is kept out of that draw.
 */
import { mediaUrl } from '../address.ts'
import { pictures } from '../pictures.ts'
import type { Story, View } from '../state.ts'
import type { Chance } from './chance.ts'
import type { Townsfolk } from './Townsfolk.ts'
import { ago, hour } from './times.ts'

const firstStoryId = 3001

/** Stories of twenty spaces. Of three or more the first account has seen the oldest, and nothing else. */
export const tell = (
  chance: Chance,
  { spaces, residents }: Townsfolk,
): { stories: Story[]; story_views: View[] } => {
  // Takes the spaces at index 1, 11, 21 and so on, and one café by its name, so renaming the café
  // would lose its stories. Banned spaces are dropped in either case.
  const tellers = spaces.filter(
    ({ name, is_banned }, at) => !is_banned && (at % 10 === 1 || name === 'Lantern Coffee'),
  )
  const stories = tellers
    .flatMap(({ id: space_id }) =>
      Array.from({ length: chance.between(1, 4) }, (_, at) => ({ space_id, at })),
    )
    .map(({ space_id, at }, place): Story => {
      const media = mediaUrl(pictures.stories[place % pictures.stories.length]?.file ?? '')
      // The position within the space sets the age: the first story is 15 hours old, the second
      // 12, the third 9. The id counts on across all spaces.
      return { id: String(firstStoryId + place), space_id, media, inserted_at: ago((5 - at) * 3 * hour) }
    })
  const story_views = stories.flatMap(({ id: content_id }) =>
    chance
      .some(residents.slice(1), chance.between(0, 30))
      .map(({ id: user_id }) => ({ content_id, user_id })),
  )
  // Keeps a story if the one before belongs to another space and the one two further on to the
  // same, so it is the first of at least three. With A, A, A, B, B only the first A passes; the
  // first B has nothing two places on.
  const seen = stories.filter(
    ({ space_id }, at) => stories[at - 1]?.space_id !== space_id && stories[at + 2]?.space_id === space_id,
  )
  for (const { id: content_id } of seen) story_views.push({ content_id, user_id: residents[0]?.id ?? '' })
  return { stories, story_views }
}
