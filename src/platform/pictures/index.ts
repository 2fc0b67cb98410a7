/*
 * Measures pictures and cuts parts out of them with native code. A cut renders the picture, crops
 * and resizes it in a second pass, and saves the result as a new file.
 */
import { File } from 'expo-file-system'
import { ImageManipulator, type SaveFormat } from 'expo-image-manipulator'
import { Image } from 'react-native'
import { type Pictures, QUALITY } from './types'

/** Larger pictures are read smaller: some cameras make photos that do not fit into a phone's memory. */
const MOST = 4096

export const pictures: Pictures = {
  measure: address => Image.getSize(address),
  async cut(address, { region, resize, format }) {
    const whole = await ImageManipulator.manipulate(address, {
      maxWidth: MOST,
      maxHeight: MOST,
    }).renderAsync()
    // The region is chosen from the size as rendered, which MOST may have reduced, so its numbers
    // fit the picture that is cropped.
    const { x, y, width, height } = region(whole)
    const part = await ImageManipulator.manipulate(whole)
      .crop({ originX: x, originY: y, width, height })
      .resize(resize({ width, height }))
      .renderAsync()
    const file = await part.saveAsync({ format: format as SaveFormat, compress: QUALITY })
    // Releasing frees the native pixels without waiting for the garbage collector; part must be
    // saved before.
    for (const image of [whole, part]) image.release()
    return { url: file.uri, width: file.width, height: file.height, size: new File(file.uri).size }
  },
}
