import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { mediaUrl } from '../address.ts'
import { measure } from '../measure.ts'
import { mediaFolder, type Picture, pictures, videoCover } from '../pictures.ts'
import type { Attachment } from '../state.ts'
import type { Chance } from './chance.ts'
import { looks } from './texts/looks.ts'
import type { Kind } from './texts/places.ts'

const urlOf = (picture?: Picture) => (picture ? mediaUrl(picture.file) : undefined)

/** Hands out each portrait once before any comes again. */
export class Portraits {
  private given = { woman: 0, man: 0 }

  next(person: 'woman' | 'man'): string | undefined {
    const fitting = pictures.people.filter(picture => picture.person === person)
    this.given[person] += 1
    return urlOf(fitting[(this.given[person] - 1) % fitting.length])
  }
}

/** The sign and the view of a place; places of one kind take turns with what they can look like. */
export const placePictures = ({ category }: Kind, turn: number) => {
  const { places = [] } = looks[category] ?? {}
  const look = places[turn % places.length]
  return {
    avatar: urlOf(pictures.placeAvatars.find(({ place }) => place === look)),
    cover: urlOf(pictures.placeCovers.find(({ place }) => place === look)),
  }
}

/** Pictures that go with what a place is; people show whatever they like. */
export const postPictures = (chance: Chance, kind: Kind | undefined, count: number): Picture[] => {
  const words = looks[kind?.category ?? '']?.photos
  const fitting = pictures.posts.filter(({ about }) => !words || words.some(word => about?.includes(word)))
  return chance.some(fitting, count)
}

export const attachmentOf = (picture: Picture, id: string, timestamp: number): Attachment => {
  const { file, width, height, cover } = picture
  const attachment = { id, original: mediaUrl(file), width, height, rotate: 0, timestamp }
  if (!pictures.videos.includes(picture)) return { ...attachment, mime_type: 'image/jpeg' }
  const { duration } = measure({ bytes: readFileSync(join(mediaFolder, file)) })
  return { ...attachment, mime_type: 'video/mp4', duration, cover: cover ? mediaUrl(cover) : videoCover }
}
