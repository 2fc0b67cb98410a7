import { moveFor, nextFrame } from '../steps'

/** Lets the page read what a map has drawn. It has to run before there is a map. */
export const keepDrawings = (): void => {
  const { getContext } = HTMLCanvasElement.prototype
  HTMLCanvasElement.prototype.getContext = function (
    this: HTMLCanvasElement,
    kind: string,
    options?: object,
  ) {
    return getContext.call(this, kind, { ...options, preserveDrawingBuffer: true })
  } as typeof getContext
}

const canvas = () => document.querySelector('canvas') as HTMLCanvasElement

/** A point over the number in the disc that the middle of the map gets. */
const isMiddleMarked = (): boolean => {
  const { width, height } = canvas()
  const context = canvas().getContext('webgl2') as WebGL2RenderingContext
  const pixel = new Uint8Array(4)
  context.readPixels(width / 2, height / 2 + 10, 1, 1, context.RGBA, context.UNSIGNED_BYTE, pixel)
  const [red = 0, , blue = 255] = pixel
  return red - blue > 100
}

/** Resolves when the markers of the points that are given now can be seen. */
export const draw = async (give: () => void): Promise<void> => {
  give()
  while (!isMiddleMarked()) await nextFrame()
}

const PAN_TIME = 6000

/** Drags the map round for a while, as a hand does. */
export const drag = async (): Promise<void> => {
  const { left, top, width, height } = canvas().getBoundingClientRect()
  const move = (type: string, progress: number, target: EventTarget = document) => {
    const angle = progress * 8 * Math.PI
    const clientX = left + width / 2 + 120 * Math.sin(angle)
    const clientY = top + height / 2 + 120 * (1 - Math.cos(angle))
    target.dispatchEvent(new MouseEvent(type, { bubbles: true, clientX, clientY, buttons: 1 }))
  }
  move('mousedown', 0, canvas())
  await moveFor(PAN_TIME, progress => move('mousemove', progress))
  move('mouseup', 1)
}
