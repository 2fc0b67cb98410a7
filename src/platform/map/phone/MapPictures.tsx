import { Images } from '@rnmapbox/maps'
import { memo } from 'react'
import type { MapProps } from '../types'

type Picture = [name: string, picture: string | number]

/** So many pictures come to the map together. */
const GROUP = 32

const namesOf = (pictures: readonly Picture[]): string => pictures.map(([name]) => name).join()

/** iOS knows addresses only in this form. */
const toSource = ([name, picture]: Picture) => [
  name,
  typeof picture === 'string' ? { uri: picture } : picture,
]

const Group = memo(
  ({ pictures }: { pictures: readonly Picture[] }) => (
    <Images images={Object.fromEntries(pictures.map(toSource))} />
  ),
  (before, after) => namesOf(before.pictures) === namesOf(after.pictures),
)

/** When a picture joins others the library loads them all again, so that only its own small group may change. */
export const MapPictures = ({ images }: Pick<MapProps, 'images'>) => {
  const pictures = Object.entries(images)
  const groups = Array.from({ length: Math.ceil(pictures.length / GROUP) }, (_, at) => at * GROUP)
  return groups.map(start => <Group key={start} pictures={pictures.slice(start, start + GROUP)} />)
}
