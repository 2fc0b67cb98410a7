const FRAME = 1000 / 60

export const nextFrame = () => new Promise<number>(requestAnimationFrame)

/** Moves something from 0 to 1 within so many milliseconds, and counts the frames that never came. */
export const framesLost = async (
  milliseconds: number,
  moveTo: (progress: number) => void,
): Promise<number> => {
  const start = await nextFrame()
  let [last, lost] = [start, 0]
  while (last - start < milliseconds) {
    const now = await nextFrame()
    lost += Math.max(0, Math.round((now - last) / FRAME) - 1)
    last = now
    moveTo((now - start) / milliseconds)
  }
  return lost
}
