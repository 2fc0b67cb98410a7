import type { Place } from './chatRows'

const LARGE = 200
const SMALL = 100
const RADIUS = 14
const SHOWN = 4

export interface GalleryTile {
  /** Of the picture in its message. */
  index: number
  url: string
  height: number
  corners: Record<'topStart' | 'topEnd' | 'bottomStart' | 'bottomEnd', number>
  /** So many more pictures are hidden behind this one. */
  more: number
}

interface Surroundings {
  isOwn: boolean
  place: Place
  hasText: boolean
}

/**
 * The pictures of a message in columns: one or two in full height, the third and fourth in half of it. A picture
 * without an address counts, and is not shown.
 */
export const galleryLayout = (
  pictures: readonly { image_url?: string; thumb_url?: string }[],
  { isOwn, place, hasText }: Surroundings,
): GalleryTile[][] => {
  const count = pictures.length
  const isLast = place === 'bottom' || place === 'single'
  /** The corner beside the sender is pointed, as that of the message is. */
  const below = (side: 'start' | 'end') => !hasText && !(isLast && (side === 'end') === isOwn)
  const columns: GalleryTile[][] = [[], []]
  pictures.slice(0, SHOWN).forEach(({ image_url, thumb_url }, index) => {
    const url = image_url || thumb_url
    if (!url) return
    const column = count <= 2 ? 0 : count === 3 ? Math.min(index, 1) : index % 2
    const row = count <= 2 ? index : count === 3 ? Math.max(0, index - 1) : Math.floor(index / 2)
    const height = count <= 2 || (count === 3 && index === 0) ? LARGE : SMALL
    const isStart = count === 2 ? index === 0 : column === 0
    const isEnd = count === 1 || (count === 2 ? index === 1 : column === 1)
    const isTop = count <= 2 || row === 0
    const isBottom = height === LARGE || row === 1
    // With more than four, the one below the first stays square.
    const roundsStart = isStart && isBottom && count <= SHOWN
    columns[column]?.push({
      index,
      url,
      height,
      corners: {
        topStart: isStart && isTop ? RADIUS : 0,
        topEnd: isEnd && isTop ? RADIUS : 0,
        bottomStart: roundsStart && below('start') ? RADIUS : 0,
        bottomEnd: isEnd && isBottom && below('end') ? RADIUS : 0,
      },
      more: count >= SHOWN && index === SHOWN - 1 ? count - SHOWN + 1 : 0,
    })
  })
  return columns.filter(({ length }) => length)
}
