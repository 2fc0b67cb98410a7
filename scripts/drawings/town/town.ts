/*
 * Draws the pictures of the town into the media folder and writes `index.json`, which lists them.
 * `works` is put together when the module loads, with the HTML of each picture already in it.
 * `makeTown` then empties the folders, draws all works, has the videos made and writes the list
 * last. If a drawing or an encoding fails, the old list stays, although the folders have been
 * emptied.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import sharp from 'sharp'
import { emoji } from '../scenery.ts'
import type { Studio } from '../studio.ts'
import { people, portrait } from './people.ts'
import { takePhoto } from './photo.ts'
import { places } from './places.ts'
import { posts, stories } from './posts.ts'
import { coverOf, makeVideos, videos } from './videos.ts'

const FOLDER = 'backend/media'

const sign = ([thing, color]: readonly [string, string]) =>
  `<div style="position:absolute;inset:0;background:linear-gradient(150deg,#fff -50%,${color} 55%);display:grid;place-items:center">${emoji(thing, 178, { style: 'filter:drop-shadow(0 10px 9px rgba(30,18,50,.26))' })}</div>`

/**
 * `kind` is the key in `index.json` under which the picture is listed, and `facts` are copied into
 * its entry next to file and size.
 */
interface Work {
  kind: string
  file: string
  width: number
  height: number
  html: string
  facts: object
}

/**
 * Numbers in file names come from the position, but the seed of a post or story is its `about`:
 * another wording rearranges its picture.
 */
const works: Work[] = [
  ...people.map(({ person, code, skin }, index) => ({
    kind: 'people',
    file: `people/${String(index + 1).padStart(2, '0')}.jpg`,
    width: 256,
    height: 256,
    html: portrait(code, skin, `person ${index}`),
    facts: { person },
  })),
  ...places.flatMap(({ id, about, sign: own, cover }) => [
    {
      kind: 'placeAvatars',
      file: `places/${id}_avatar.jpg`,
      width: 256,
      height: 256,
      html: sign(own),
      facts: { place: id, about },
    },
    {
      kind: 'placeCovers',
      file: `places/${id}_cover.jpg`,
      width: 900,
      height: 600,
      html: takePhoto(cover, 900, 600, id),
      facts: { place: id, about },
    },
  ]),
  ...Object.entries({ posts, stories }).flatMap(([kind, shots]) =>
    shots.map((one, index) => ({
      kind,
      file: `${kind}/${String(index + 1).padStart(2, '0')}.jpg`,
      width: one.width,
      height: one.height,
      html: takePhoto(one, one.width, one.height, one.about),
      facts: { about: one.about },
    })),
  ),
]

/** The pictures of the town in which the local backend plays, and a list of them. */
export const makeTown = async (studio: Studio): Promise<void> => {
  const index: Record<string, object[]> = {}
  // Emptied first, so that no picture of a removed person or place is left. `videos` is not among
  // them, because without ffmpeg the old ones have to last.
  for (const folder of ['people', 'places', 'posts', 'stories']) {
    rmSync(`${FOLDER}/${folder}`, { recursive: true, force: true })
    mkdirSync(`${FOLDER}/${folder}`, { recursive: true })
  }
  await Promise.all(
    works.map(async ({ file, width, height, html }) => {
      const picture = await studio.draw({ width, height, html })
      // JPEG knows no transparency, so `flatten` removes it first.
      await sharp(picture).flatten().jpeg({ quality: 80, mozjpeg: true }).toFile(`${FOLDER}/${file}`)
    }),
  )
  await makeVideos(studio, FOLDER)
  // Runs over `works` rather than over finished drawings, so the list keeps its order whichever
  // picture is done first.
  for (const { kind, file, width, height, facts } of works) {
    index[kind] ??= []
    index[kind].push({ file, width, height, ...facts })
  }
  index.videos = videos.map(({ file, width, height, duration, about }) => ({
    file,
    width,
    height,
    duration,
    cover: coverOf(file),
    about,
  }))
  // Puts each entry on a line of its own, so that a changed picture shows as one changed line.
  const lists = Object.entries(index).map(
    ([kind, list]) => `"${kind}": [\n${list.map(one => `  ${JSON.stringify(one)}`).join(',\n')}\n]`,
  )
  writeFileSync(`${FOLDER}/index.json`, `{\n${lists.join(',\n')}\n}\n`)
}
