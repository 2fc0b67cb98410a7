/** The same feed, read to its end. What it holds after the first 200 posts must not grow. */
import { scrollABit } from '../posts/feed'
import { scrollTo } from '../scrollTo'
import { offer } from '../steps'

/** About so many points of the feed. */
const POST = 575

/** The list's own idea of its height is a guess until the end. */
const scrollToEnd = async (): Promise<void> => {
  const end = await scrollTo(1000 * POST)
  if (end < 900 * POST) throw new Error(`The list stopped at ${end}`)
}

offer({
  'the first posts': scrollABit,
  '200 posts': () => scrollTo(200 * POST),
  'the 800 after them': scrollToEnd,
})
