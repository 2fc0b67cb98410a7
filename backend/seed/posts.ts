/*
 * Writes the town's posts from prepared texts, oldest first, and gives them pictures, mentions,
 * links and shares. draft pairs each text with a space that can say it, publish hands the drafts
 * out over time, and tell then rewrites some finished posts in place. Owners of attachments are
 * filled in last, because tell replaces the pictures of some posts. The order of draws matters
 * here as well, since the same chance goes on to other modules.
 */
import type { Attachment, Post, Space } from '../state.ts'
import { attachmentOf, postPictures } from './album.ts'
import { Chance } from './chance.ts'
import type { Townsfolk } from './Townsfolk.ts'
import { lives } from './texts/lives.ts'
import type { Kind } from './texts/places.ts'
import { tales } from './texts/tales.ts'
import { ago, day, minute } from './times.ts'

const firstPostId = 1001
/**
 * Every eleventh position is a share, which makes 27 and leaves 273 for texts. Drafts beyond that
 * are never published; if there are fewer, the newest positions become shares too.
 */
const postCount = 300
/** Every so many posts one shares another, names a place or links to one. */
const every = { repost: 11, mention: 19, link: 17 }

interface Draft {
  space: Space
  text: string
}

/**
 * Goes by letters, not by language: one Cyrillic letter from а to я is enough for 'ru', then one
 * Arabic letter for 'ar'. What has neither, a missing text included, counts as 'en'.
 */
const script = (text = '') => (/[а-я]/i.test(text) ? 'ru' : /[\u0600-\u06ff]/.test(text) ? 'ar' : 'en')

/** Who says what: everybody in the own language, and every text once. */
const draft = (chance: Chance, { spaces, kindOf }: Townsfolk): Draft[] => {
  const open = spaces.filter(({ is_banned, is_public }) => !is_banned && is_public)
  const people = open.filter(({ type }) => type === 'self_employed')
  // Each script that occurs in the texts needs at least one open personal space with a name in
  // that script, or there is nobody to pick from.
  const ofPeople = lives.map(text => ({
    space: chance.pick(people.filter(({ name }) => script(name) === script(text))),
    text,
  }))
  // Kinds are told apart as objects, not by category, because two kinds can share a category and
  // still differ in language.
  const ofPlaces = [...new Set(kindOf.values())].flatMap(kind => {
    const places = open.filter(({ id }) => kindOf.get(id) === kind)
    return kind.posts.flatMap((text, at) => {
      // Deals the texts out in turn: with ten texts and six places, the first four places get two
      // each and the others one. Without any place the index is NaN, space is undefined and the
      // text is left out.
      const space = places[at % places.length]
      return space ? { space, text } : []
    })
  })
  return chance.some([...ofPeople, ...ofPlaces], lives.length + ofPlaces.length)
}

/**
 * Half of the entries are 1, so one picture is the usual number and one post in eight has none.
 * The picture's place is appended to the post id from 1: post 1001 gives 10011, 10012 and so on.
 */
const illustrate = (chance: Chance, postId: string, kind?: Kind): Attachment[] =>
  postPictures(chance, kind, chance.pick([0, 1, 1, 1, 1, 2, 3, 4])).map((picture, place) =>
    attachmentOf(picture, `${postId}${place + 1}`, place),
  )

/** As many as a post can hold. */
const album = 10
const albumEvery = 9

/**
 * Some posts say more than a line, name a place with its site, or show more than a few pictures. The first account
 * sees some of each.
 */
const tell = (
  { ownerOf, spaces, users: [reader] }: Townsfolk,
  posts: Post[],
  attachments: Attachment[],
): void => {
  // Shares have no description and drop out here. The filter returns a new array, so reversing it
  // to newest first leaves the order of posts alone.
  const written = posts.filter(({ description }) => description).reverse()
  const own = written.filter(({ space_id }) => ownerOf.get(space_id) === reader)
  for (const tale of tales) {
    // The reader's own posts are tried first, then everybody's. Posts that already carry a tale
    // are passed over, so that one tale doesn't overwrite another, and the script must match, so
    // that nobody changes language.
    const free = [...own, ...written].find(
      ({ description }) => !tales.includes(description ?? '') && script(description) === script(tale),
    )
    if (free) free.description = tale
  }
  // Looked up after the tales are placed; a post chosen earlier could have its mention overwritten
  // by one.
  const plain = own.find(({ description }) => !tales.includes(description ?? ''))
  const named = spaces.find(({ alias, website }) => alias && website)
  if (plain && named) {
    plain.description += ` @${named.alias} ${named.website}`
    plain.mentions = [{ term: `@${named.alias}`, space_id: named.id }]
  }
  written.forEach((post, at) => {
    if (at % albumEvery !== albumEvery - 1) return
    // A chance of its own, seeded with the position, keeps these ten draws out of the shared
    // sequence. The 9 in the id separates album pictures from the first ones: post 1001 gets
    // 100190 to 100199, next to 10011 to 10014.
    const shown = postPictures(new Chance(at), undefined, album).map((picture, place) =>
      attachmentOf(picture, `${post.id}9${place}`, place),
    )
    attachments.push(...shown)
    post.attachment_ids = shown.map(({ id }) => id)
  })
}

/** What the town has published in six weeks; the newest post is some minutes old. */
export const publish = (chance: Chance, town: Townsfolk): { posts: Post[]; attachments: Attachment[] } => {
  const drafts = draft(chance, town)
  const places = town.spaces.filter(({ type, is_banned }) => type === 'community' && !is_banned)
  const attachments: Attachment[] = []
  const posts: Post[] = []
  for (let at = 0; at < postCount; at++) {
    const id = String(firstPostId + at)
    // Squaring crowds the posts towards the present. The first of 300 is about 41.7 days old, the
    // one at index 150 about 10.4 days and the last exactly four minutes.
    const age = 4 * minute + ((postCount - 1 - at) / postCount) ** 2 * 42 * day
    const inserted_at = ago(age)
    const common = { id, inserted_at, data: { date: inserted_at, type: 'posts' } }
    // A position meant for a share leaves the drafts untouched, so no text is lost to it.
    const next = at % every.repost === every.repost - 1 ? undefined : drafts.pop()
    if (!next) {
      // Picks only among posts that are not shares themselves, so a share never leads to another
      // share. The first share stands at index 10, when ten originals can already be there.
      const original = chance.pick(posts.filter(({ original_post_id }) => !original_post_id))
      posts.push({ ...common, space_id: chance.pick(places).id, original_post_id: original.id })
      continue
    }
    const shown = illustrate(chance, id, town.kindOf.get(next.space.id))
    attachments.push(...shown)
    const post: Post = {
      ...common,
      space_id: next.space.id,
      description: next.text,
      attachment_ids: shown.map(attachment => attachment.id),
    }
    // Mentions fall on 3, 22, 41 and links on 8, 25, 42, so they seldom meet. A share comes first:
    // index 98 would be due a mention, but it is also an eleventh position and has left the loop
    // by now.
    if (at % every.mention === 3) {
      const named = chance.pick(places)
      post.description += ` @${named.alias}`
      post.mentions = [{ term: `@${named.alias}`, space_id: named.id }]
    }
    if (at % every.link === 8 && next.space.website) post.description += ` ${next.space.website}`
    posts.push(post)
  }
  tell(town, posts, attachments)
  // Waits until the lists of attachments are final. A picture that no post lists gets no user.
  for (const attachment of attachments) {
    const post = posts.find(({ attachment_ids }) => attachment_ids?.includes(attachment.id))
    attachment.user_id = post && town.ownerOf.get(post.space_id)?.id
  }
  return { posts, attachments }
}
