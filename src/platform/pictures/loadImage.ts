/** In browsers: a picture whose pixels can be read. */
export const loadImage = async (address: string): Promise<HTMLImageElement> => {
  const image = new Image()
  // Without it the browser lets nobody read the pixels of a picture from another server.
  image.crossOrigin = 'anonymous'
  image.src = address
  await image.decode()
  return image
}
