/*
 * Lists the people of the town and draws the portrait of one of them as HTML. `heads` writes the
 * emoji codes of bare faces, `faces` turns their skin keys into colours, and `people` joins them
 * with the people at work, who carry no skin. That missing skin tells `portrait` to show the emoji
 * alone instead of painting a neck and a shirt under it. Chance comes from `dice`, so one seed
 * gives the same choices in every run.
 */
import { emoji } from '../scenery.ts'
import { dice } from './photo.ts'

const skins = {
  '1f3fb': '#EDBFA9',
  '1f3fc': '#A9775A',
  '1f3fd': '#E3AC85',
  '1f3fe': '#74493B',
  '1f3ff': '#3A2724',
}
type Skin = keyof typeof skins

/**
 * `heads` joins these to person and skin with 200d, the zero-width joiner: 1f469, 1f3fb and `red`
 * become 1f469-1f3fb-200d-1f9b0.
 */
const hair = { red: '1f9b0', curls: '1f9b1', bald: '1f9b2', white: '1f9b3' }

/** A face alone; it gets shoulders, a shirt and a place to stand in. */
const heads = (person: string, skin: Skin, ...looks: (keyof typeof hair | 'plain')[]) =>
  looks.map(look => ({
    code: look === 'plain' ? `${person}-${skin}` : `${person}-${skin}-200d-${hair[look]}`,
    skin,
  }))

const women = [
  ...heads('1f469', '1f3fb', 'plain', 'red', 'curls'),
  ...heads('1f469', '1f3fc', 'plain', 'curls', 'white'),
  ...heads('1f469', '1f3fd', 'plain', 'red', 'curls', 'white'),
  ...heads('1f469', '1f3fe', 'plain', 'curls'),
  ...heads('1f469', '1f3ff', 'plain', 'curls', 'white'),
  ...heads('1f475', '1f3fb', 'plain'),
  ...heads('1f475', '1f3fc', 'plain'),
  ...heads('1f475', '1f3ff', 'plain'),
  ...heads('1f469', '1f3fe', 'white'),
  ...heads('1f469', '1f3fc', 'red'),
]
const men = [
  ...heads('1f468', '1f3fb', 'plain', 'red', 'white'),
  ...heads('1f468', '1f3fc', 'plain', 'curls', 'bald'),
  ...heads('1f468', '1f3fd', 'plain', 'red', 'curls'),
  ...heads('1f468', '1f3fe', 'plain', 'curls', 'bald'),
  ...heads('1f468', '1f3ff', 'plain', 'white'),
  ...heads('1f474', '1f3fb', 'plain'),
  ...heads('1f474', '1f3fe', 'plain'),
  ...heads('1f9d4', '1f3fb', 'plain'),
  ...heads('1f9d4', '1f3fc', 'plain'),
  ...heads('1f9d4', '1f3fd', 'plain'),
  ...heads('1f9d4', '1f3ff', 'plain'),
  ...heads('1f473', '1f3fd', 'plain'),
]

/** People at work, drawn with what they wear. */
const womenAtWork = [
  '1f469-1f3fc-200d-1f373',
  '1f469-1f3fb-200d-1f3a8',
  '1f469-1f3fd-200d-1f3a4',
  '1f469-1f3fb-200d-2695-fe0f',
  '1f469-1f3fe-200d-1f4bc',
  '1f469-1f3fb-200d-1f33e',
  '1f9d5-1f3fb',
  '1f9d5-1f3fd',
  '1f469-1f3ff-200d-1f52c',
  '1f469-1f3fd-200d-1f393',
]
const menAtWork = [
  '1f468-1f3fd-200d-1f373',
  '1f468-1f3fc-200d-1f3a8',
  '1f468-1f3fb-200d-1f527',
  '1f468-1f3fd-200d-1f33e',
  '1f468-1f3fb-200d-1f4bc',
  '1f468-1f3fe-200d-2695-fe0f',
  '1f468-1f3ff-200d-1f3a4',
  '1f468-1f3fd-200d-1f692',
  '1f468-1f3fc-200d-2708-fe0f',
]

const shirts = [
  '#7134F3',
  '#FF814A',
  '#00A878',
  '#2981E7',
  '#F15BB5',
  '#FFC24B',
  '#454246',
  '#F4F1EC',
  '#E5484D',
  '#3D5A80',
]
const places = [
  '1f333',
  '1f3d9-fe0f',
  '1f3de-fe0f',
  '1f307',
  '1f33b',
  '1f30a',
  '1f3e1',
  '1f304',
  '1f338',
  '1f4da',
]
const tints = ['#BFE3C9', '#BFD7F5', '#FFD9C2', '#E0D1FF', '#FFE9B0', '#F9CFE0', '#CDE9E6', '#E6E1D6']

const SIZE = 256

export const portrait = (code: string, skin: string | undefined, seed: string): string => {
  // The rolls are taken in a fixed order: tint, place, shirt, size and position of the place, tilt
  // of the head. A roll added in between changes all that follow.
  const roll = dice(seed)
  const one = (list: readonly string[]) => list[Math.floor(roll() * list.length)] ?? ''
  const [tint, place, shirt] = [one(tints), one(places), one(shirts)]
  // The place is 1.1 to 1.6 times as wide as the picture, 281.6 to 409.6 pixels, and shifts
  // sideways between 38.4 and 217.6.
  const scene = `<div style="position:absolute;inset:0;overflow:hidden;background:linear-gradient(160deg,#fff -30%,${tint} 70%)">${emoji(
    place,
    SIZE * (1.1 + roll() * 0.5),
    { x: SIZE * (0.15 + roll() * 0.7), y: SIZE * 0.46, style: 'filter:blur(11px) saturate(.8);opacity:.62' },
  )}`
  if (!skin) return `${scene}${emoji(code, SIZE * 0.98, { x: SIZE / 2, y: SIZE * 0.57 })}</div>`
  // Shoulders, then neck, then the head over both, tilted by 3 degrees at most. These paths are
  // written for 256 pixels and do not follow `SIZE`.
  return `${scene}
    <svg width="256" height="256" style="position:absolute;inset:0">
      <defs><linearGradient id="shirt" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".28"/><stop offset=".5" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#1e1232" stop-opacity=".22"/></linearGradient></defs>
      <path d="M30 262C30 214 66 194 128 194S226 214 226 262Z" fill="${shirt}"/>
      <path d="M30 262C30 214 66 194 128 194S226 214 226 262Z" fill="url(#shirt)"/>
      <path d="M102 168H154V200C154 222 102 222 102 200Z" fill="${skin}"/>
      <path d="M102 178H154V192C140 206 116 206 102 192Z" fill="#1e1232" opacity=".16"/>
    </svg>${emoji(code, 186, { x: 128, y: 112, turn: (roll() - 0.5) * 6 })}</div>`
}

interface Person {
  person: 'woman' | 'man'
  code: string
  skin?: string
}

const faces = (person: Person['person'], list: { code: string; skin: Skin }[]): Person[] =>
  list.map(({ code, skin }) => ({ person, code, skin: skins[skin] }))

/**
 * The order counts: town.ts takes file number and seed from the position here. Women get 01 to 30
 * and men 31 to 60, so an entry added in the middle renumbers and redraws everyone after it.
 */
export const people: Person[] = [
  ...faces('woman', women),
  ...womenAtWork.map((code): Person => ({ person: 'woman', code })),
  ...faces('man', men),
  ...menAtWork.map((code): Person => ({ person: 'man', code })),
]
