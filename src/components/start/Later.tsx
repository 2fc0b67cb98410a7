import type { ReactNode } from 'react'
import { type Rest, useRest } from './useRest'

/** Draws what the first screen does without. In a browser that may come a moment later. */
export const Later = ({ children }: { children: (rest: Rest) => ReactNode }) => {
  const rest = useRest()
  return rest ? children(rest) : null
}
