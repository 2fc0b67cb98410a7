import type { UploadedFile } from './http/body.ts'

interface Measures {
  width?: number
  height?: number
  /** Seconds of a video. */
  duration?: number
}

/** The frame header of a JPEG file, which holds its size; the segments before it are skipped. */
const measureJpeg = (bytes: Buffer): Measures => {
  let at = 2
  while (at + 8 < bytes.length && bytes[at] === 0xff) {
    const marker = bytes[at + 1] ?? 0
    const isFrame = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker)
    if (isFrame) return { width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5) }
    at += 2 + bytes.readUInt16BE(at + 2)
  }
  return {}
}

/** MP4 files keep the length in the box "mvhd" and the size of each track at the end of its "tkhd". */
const measureMp4 = (bytes: Buffer): Measures => {
  const film = bytes.indexOf('mvhd') + 4
  if (film < 4) return {}
  const long = bytes[film] === 1
  const scale = bytes.readUInt32BE(film + (long ? 20 : 12))
  const length = long ? Number(bytes.readBigUInt64BE(film + 24)) : bytes.readUInt32BE(film + 16)
  const measures: Measures = { duration: length / (scale || 1) }
  for (let box = bytes.indexOf('tkhd'); box >= 0; box = bytes.indexOf('tkhd', box + 4)) {
    const end = box - 4 + bytes.readUInt32BE(box - 4)
    const [width, height] = [bytes.readUInt16BE(end - 8), bytes.readUInt16BE(end - 4)]
    if (width && height) return { ...measures, width, height }
  }
  return measures
}

/** The size of a picture or video, as far as its kind is known here. */
export const measure = ({ bytes }: Pick<UploadedFile, 'bytes'>): Measures => {
  try {
    if (bytes.subarray(1, 4).toString() === 'PNG')
      return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) }
    if (bytes.subarray(0, 3).toString() === 'GIF')
      return { width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) }
    if (bytes[0] === 0xff && bytes[1] === 0xd8) return measureJpeg(bytes)
    if (bytes.subarray(4, 8).toString() === 'ftyp') return measureMp4(bytes)
  } catch {
    // A file that ends too early has no size.
  }
  return {}
}
