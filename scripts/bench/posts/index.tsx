/*
 * Offers the feed's steps in order; the last scrolls on from the second.
 */
import { scrollTo } from '../scrollTo'
import { offer } from '../steps'
import { open, scrollABit } from './feed'

offer({
  'the first post after the press': open,
  'the first posts': scrollABit,
  'a hundred posts': () => scrollTo(70_000),
})
