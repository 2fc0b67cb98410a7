import { mediaUrl } from '../address.ts'
import { coverFor, type Picture, pictures } from '../pictures.ts'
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

/** Pictures, or now and then a video, that go with what a place is; people show whatever they like. */
export const postPictures = (chance: Chance, kind: Kind | undefined, count: number): Picture[] => {
  const words = looks[kind?.category ?? '']?.photos
  const fits = ({ about }: Picture) => !words || words.some(word => about?.includes(word))
  const videos = words && chance.is(0.35) ? pictures.videos.filter(fits) : []
  return chance.some(videos.length ? videos : pictures.posts.filter(fits), count)
}

export const attachmentOf = (picture: Picture, id: string, timestamp: number): Attachment => {
  const { file, width, height, duration, about } = picture
  const attachment = { id, original: mediaUrl(file), width, height, rotate: 0, timestamp }
  if (duration === undefined) return { ...attachment, mime_type: 'image/jpeg' }
  return { ...attachment, mime_type: 'video/mp4', duration, cover: coverFor(about) }
}
