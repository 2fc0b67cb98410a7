/*
 * Measures pictures and cuts them on a canvas. The caller's region picks the part, resize its
 * final size, and the canvas has that final size from the start, so one drawing both crops and
 * scales.
 */
import { loadImage } from './loadImage'
import { type Pictures, QUALITY } from './types'

const sizeOf = ({ naturalWidth, naturalHeight }: HTMLImageElement) => ({
  width: naturalWidth,
  height: naturalHeight,
})

export const pictures: Pictures = {
  measure: async address => sizeOf(await loadImage(address)),
  async cut(address, { region, resize, format }) {
    const image = await loadImage(address)
    const { x, y, width, height } = region(sizeOf(image))
    const size = resize({ width, height })
    const canvas = Object.assign(document.createElement('canvas'), size)
    const context = canvas.getContext('2d')
    if (!context) throw new Error('The browser has no memory for the picture')
    context.imageSmoothingQuality = 'high'
    if (format === 'jpeg') {
      // A file of this kind has no transparency, which would turn black.
      context.fillStyle = 'white'
      context.fillRect(0, 0, size.width, size.height)
    }
    // The first four numbers are the part of the picture, the last four its place on the canvas: a
    // region 400 wide with a size 200 wide is drawn at half scale.
    context.drawImage(image, x, y, width, height, 0, 0, size.width, size.height)
    // QUALITY counts for JPEG and is ignored for PNG. A failure arrives as null and not as an
    // error.
    const file = await new Promise<Blob | null>(done => canvas.toBlob(done, `image/${format}`, QUALITY))
    if (!file) throw new Error('The browser could not write the picture')
    return { ...size, url: URL.createObjectURL(file), size: file.size }
  },
}
