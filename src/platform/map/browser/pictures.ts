/** Takes the place of a picture that is not there. */
export const emptyPicture = { width: 1, height: 1, data: new Uint8Array(4) }

/** Pictures of the application exist in this size too. */
const DENSE = 3

const load = async (address: string): Promise<HTMLImageElement> => {
  const image = new Image()
  // Without it the browser lets nobody read the pixels of a picture from another server.
  image.crossOrigin = 'anonymous'
  image.src = address
  await image.decode()
  return image
}

/** With the number of its pixels in a point of the screen. */
export const readPicture = async (
  picture: string | number,
): Promise<{ image: HTMLImageElement; density: number }> => {
  if (typeof picture === 'string') return { image: await load(picture), density: 1 }
  // What the bundler calls a number on phones is a record in browsers.
  const { uri } = picture as unknown as { uri: string }
  return devicePixelRatio > 1
    ? { image: await load(uri.replace(/\.png$/, `@${DENSE}x.png`)), density: DENSE }
    : { image: await load(uri), density: 1 }
}
