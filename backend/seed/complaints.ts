/*
 * Builds four sample complaints out of spaces and posts that already exist: two by the first
 * account about the content of others, and two about content of its own. It has to run after the
 * posts are published, because two of the complaints point at posts. Nothing is drawn by chance
 * here, so the targets depend only on the order of spaces and posts. A target that can't be found
 * leaves its id undefined, and the complaint is still listed.
 */
import type { Complaint, Post } from '../state.ts'
import type { Townsfolk } from './Townsfolk.ts'
import { ago, day } from './times.ts'

/** What the first account has complained about, and what others found wrong with its own content. */
export const complain = ({ users: [owner], spaces, ownerOf }: Townsfolk, posts: Post[]): Complaint[] => {
  // Without a first account there is nobody to complain, and the lines below read owner.id.
  if (!owner) return []
  const common = { owner_id: owner.id, inserted_at: ago(9 * day) }
  // The constant assertion keeps 'approved' a literal type rather than a plain string. Approval
  // comes seven days after the complaint: made nine days ago, approved two days ago.
  const approved = { ...common, resolution: 'approved', approved_at: ago(2 * day) } as const
  const place = spaces.findLast(({ user_id, type }) => user_id !== owner.id && type === 'community')
  // Compares the user objects themselves, not their ids, so ownerOf has to hold the same objects
  // as users.
  const isOwn = ({ space_id }: Post) => ownerOf.get(space_id) === owner
  const own = posts.find(isOwn)
  // Ids of the posts that some other post shares. Posts that share nothing add undefined to the
  // set, which matches no post id.
  const shared = new Set(posts.map(({ original_post_id }) => original_post_id))
  // Posts run from oldest to newest, so this is the newest shared post of somebody else, while own
  // above is the account's oldest.
  const other = posts.findLast(post => !isOwn(post) && shared.has(post.id))
  const banned = spaces.find(
    ({ user_id, type, is_banned }) => user_id === owner.id && type === 'community' && is_banned,
  )
  return [
    { ...approved, id: '1', type: 'spam', is_author: true, is_viewed: true, space_id: place?.id },
    { ...approved, id: '2', type: 'insult', is_author: false, post_id: own?.id },
    { ...common, id: '3', type: 'fraud', is_author: true, resolution: 'new', post_id: other?.id },
    { ...approved, id: '4', type: 'fraud', is_author: false, space_id: banned?.id },
  ]
}
