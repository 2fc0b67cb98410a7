import { mediaUrl } from './address.ts'

export interface Picture {
  url: string
  width: number
  height: number
}

const standIns = (kind: string, count: number, sizes: [width: number, height: number][]): Picture[] =>
  Array.from({ length: count }, (_, at) => {
    const [width, height] = sizes[at % sizes.length] ?? [1, 1]
    return { url: mediaUrl(`stand-in/${kind}-${at}-${width}-${height}.svg`), width, height }
  })

/** The pictures and videos of the town, by what they show. */
export const pictures = {
  people: standIns('people', 60, [[400, 400]]),
  places: standIns('places', 80, [[800, 600]]),
  posts: standIns('posts', 60, [
    [900, 900],
    [900, 1200],
    [1200, 800],
  ]),
  stories: standIns('stories', 10, [[1080, 1920]]),
  videos: [] as Picture[],
}

/** Shown for every video that somebody uploads, since nothing here can cut a frame out of one. */
export const videoCover: string = pictures.stories[0]?.url ?? ''

/** A coloured field in place of a picture. */
export const drawStandIn = (name: string): string => {
  const [kind = '', at = 0, width = 1, height = 1] = name.split(/[-.]/).map(part => Number(part) || part)
  const hue = (Number(at) * 47 + String(kind).length * 30) % 360
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
<linearGradient id="sky" x2="1" y2="1"><stop stop-color="hsl(${hue} 60% 78%)"/>
<stop offset="1" stop-color="hsl(${hue + 40} 55% 55%)"/></linearGradient>
<rect width="100%" height="100%" fill="url(#sky)"/></svg>`
}
