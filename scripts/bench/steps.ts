/** Work that a page is measured at. It has to be the same however fast the machine is. */
type Steps = Record<string, () => Promise<unknown>>

declare global {
  interface Window {
    steps: {
      names: string[]
      /** Milliseconds that the step took, frames that never came meanwhile, and how long the longest was awaited. */
      take(name: string): Promise<{ time: number; lost: number; wait: number }>
    }
  }
}

const FRAME = 1000 / 60

export const nextFrame = () => new Promise<number>(requestAnimationFrame)

/** Moves something from 0 to 1 as it would go in so many milliseconds, in as many frames on every machine. */
export const moveFor = async (milliseconds: number, moveTo: (progress: number) => void): Promise<void> => {
  const frames = Math.round(milliseconds / FRAME)
  for (let frame = 1; frame <= frames; frame++) {
    await nextFrame()
    moveTo(frame / frames)
  }
}

/** Tells what is measured of this page, in the order in which it is done. */
export const offer = (steps: Steps): void => {
  const take = async (name: string) => {
    const start = await nextFrame()
    let [lost, wait, last, isDone] = [0, 0, start, false]
    const count = (now: number) => {
      lost += Math.max(0, Math.round((now - last) / FRAME) - 1)
      wait = Math.max(wait, now - last)
      last = now
    }
    const watch = async () => {
      for (let now = await nextFrame(); !isDone; now = await nextFrame()) count(now)
    }
    void watch()
    await steps[name]?.()
    isDone = true
    // What the page does from here on belongs to no step.
    const end = performance.now()
    count(end)
    return { time: end - start, lost, wait }
  }
  window.steps = { names: Object.keys(steps), take }
}
