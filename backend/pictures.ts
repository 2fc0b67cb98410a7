import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { mediaUrl } from './address.ts'

/** A picture or video of the town, as `media/index.json` lists it. */
export interface Picture {
  /** Its path below the media folder. */
  file: string
  width: number
  height: number
  /** What it shows, in a few words. */
  about?: string
  /** People only. */
  person?: 'woman' | 'man'
  /** The kind of place on the signs and covers of places. */
  place?: string
  /** Seconds; videos only. */
  duration?: number
}

type Kind = 'people' | 'placeAvatars' | 'placeCovers' | 'posts' | 'stories' | 'videos'

export const mediaFolder = join(import.meta.dirname, 'media')

export const pictures: Record<Kind, Picture[]> = JSON.parse(
  readFileSync(join(mediaFolder, 'index.json'), 'utf8'),
)

/** Nothing here can cut a frame out of a video, so a picture of something similar stands for it. */
export const coverFor = (about = ''): string => {
  const words = about.split(' ').filter(({ length }) => length > 5)
  const similar = words.flatMap(word => pictures.posts.find(picture => picture.about?.includes(word)) ?? [])
  return mediaUrl((similar[0] ?? pictures.stories[0])?.file ?? '')
}
