export interface Size {
  width: number
  height: number
}

/** A part of a picture. The functions here run on the animation thread while a finger moves. */
export interface Frame extends Size {
  x: number
  y: number
}

/** What a finger holds of a frame: on each axis the first edge, the last one or none. Without an edge it moves. */
export interface Grip {
  x: -1 | 0 | 1
  y: -1 | 0 | 1
}

/** So near an edge, on either side, a finger takes hold of it. */
export const REACH = 24
/** A frame does not become smaller on the screen, or its corners could not be told apart. */
const SMALLEST = 64

const clamp = (value: number, least: number, most: number): number => {
  'worklet'
  return Math.min(Math.max(value, least), most)
}

/** The whole picture as large as the box allows. */
export const fitInto = (box: Size, picture: Size): Size => {
  const scale = Math.min(box.width / picture.width, box.height / picture.height)
  return { width: picture.width * scale, height: picture.height * scale }
}

/** In whole pixels, and never larger than before. */
export const shrinkInto = (box: Size, picture: Size): Size => {
  const scale = Math.min(1, box.width / picture.width, box.height / picture.height)
  const shrink = (length: number) => Math.max(1, Math.round(length * scale))
  return { width: shrink(picture.width), height: shrink(picture.height) }
}

/** The largest square in the middle. */
export const middleSquare = ({ width, height }: Size): Frame => {
  const side = Math.min(width, height)
  return { x: (width - side) / 2, y: (height - side) / 2, width: side, height: side }
}

/** Nothing for a point that is too far away. */
const edgeAt = (point: number, start: number, length: number): -1 | 0 | 1 | undefined => {
  'worklet'
  // The middle of a small frame is for moving it.
  const inside = Math.min(REACH, length / 3)
  if (point < start - REACH || point > start + length + REACH) return undefined
  if (point < start + inside) return -1
  return point > start + length - inside ? 1 : 0
}

export const gripAt = (frame: Frame, x: number, y: number, isFree: boolean): Grip => {
  'worklet'
  const column = edgeAt(x, frame.x, frame.width)
  const row = edgeAt(y, frame.y, frame.height)
  const isBeside = column === undefined || row === undefined
  return isBeside || (!isFree && !(column && row)) ? { x: 0, y: 0 } : { x: column, y: row }
}

/** The frame after the finger has gone so far. It stays on the picture, and a square stays a square. */
export const dragFrame = (
  { x, y, width, height }: Frame,
  grip: Grip,
  way: { x: number; y: number },
  picture: Size,
  isFree: boolean,
): Frame => {
  'worklet'
  if (!grip.x && !grip.y)
    return {
      x: clamp(x + way.x, 0, picture.width - width),
      y: clamp(y + way.y, 0, picture.height - height),
      width,
      height,
    }
  const wanted = { width: width + grip.x * way.x, height: height + grip.y * way.y }
  const room = {
    width: grip.x < 0 ? x + width : picture.width - x,
    height: grip.y < 0 ? y + height : picture.height - y,
  }
  // The corner of a square stays as near to the finger as the diagonal allows.
  const side = clamp((wanted.width + wanted.height) / 2, SMALLEST, Math.min(room.width, room.height))
  const next = {
    width: isFree ? clamp(wanted.width, SMALLEST, room.width) : side,
    height: isFree ? clamp(wanted.height, SMALLEST, room.height) : side,
  }
  return { x: grip.x < 0 ? x + width - next.width : x, y: grip.y < 0 ? y + height - next.height : y, ...next }
}

/** The pixels under a frame that was drawn on the picture as it is shown. */
export const pixelsUnder = (frame: Frame, shown: Size, picture: Size): Frame => {
  const scale = picture.width / shown.width
  const width = clamp(Math.round(frame.width * scale), 1, picture.width)
  const height = clamp(Math.round(frame.height * scale), 1, picture.height)
  return {
    x: clamp(Math.round(frame.x * scale), 0, picture.width - width),
    y: clamp(Math.round(frame.y * scale), 0, picture.height - height),
    width,
    height,
  }
}
