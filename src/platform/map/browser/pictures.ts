import { loadImage } from '../../pictures/loadImage'

/** Takes the place of a picture that is not there. */
export const emptyPicture = { width: 1, height: 1, data: new Uint8Array(4) }

/** Pictures of the application exist in this size too. */
const DENSE = 3

/** With the number of its pixels in a point of the screen. */
export const readPicture = async (
  picture: string | number,
): Promise<{ image: HTMLImageElement; density: number }> => {
  if (typeof picture === 'string') return { image: await loadImage(picture), density: 1 }
  // What the bundler calls a number on phones is a record in browsers.
  const { uri } = picture as unknown as { uri: string }
  return devicePixelRatio > 1
    ? { image: await loadImage(uri.replace(/\.png$/, `@${DENSE}x.png`)), density: DENSE }
    : { image: await loadImage(uri), density: 1 }
}
