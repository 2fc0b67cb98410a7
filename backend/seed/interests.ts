/*
 * Turns a compact table of interest groups into wire records, with ids worked out from the
 * positions in the table.
 */
import type * as Wire from '../../src/api/records/index.ts'

/**
 * Ids come from the order of rows and words, so new entries belong at the end; one put in the
 * middle renumbers those behind it.
 */
const groups: [key: string, name: string, interests: string[]][] = [
  ['active', 'Active life', ['Running', 'Cycling', 'Hiking', 'Climbing', 'Swimming', 'Yoga', 'Football']],
  ['business', 'Business', ['Start-ups', 'Marketing', 'Finance', 'Design', 'Programming', 'Law']],
  ['family.relationships', 'Family and relationships', ['Parenting', 'Dating', 'Pets', 'Home', 'Weddings']],
  ['hobby', 'Hobby', ['Photography', 'Cooking', 'Gardening', 'Board games', 'Music', 'Painting', 'Chess']],
  ['leisure', 'Leisure', ['Cinema', 'Theatre', 'Travel', 'Coffee', 'Concerts', 'Restaurants']],
  ['self.development', 'Self-development', ['Languages', 'Psychology', 'Books', 'Meditation', 'Science']],
]

/**
 * The first group has id 1 and interests from 100, the second id 2 and interests from 200, so
 * 'Law', sixth in its row, becomes 205. A row has room for a hundred interests before its ids run
 * into those of the next group.
 */
export const interestGroups: Wire.InterestGroup[] = groups.map(([key, name, interests], group) => ({
  id: String(group + 1),
  key: `interest_groups.${key}`,
  name,
  interests: interests.map((interest, at) => ({ id: String((group + 1) * 100 + at), name: interest })),
}))
