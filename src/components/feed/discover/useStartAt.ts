import { useLayoutEffect } from 'react'

/** Scrolls what is drawn for the first time to where the list that it replaces was. */
export const useStartAt = (offset: number, scrollTo: (offset: number) => void): void => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: only at first
  useLayoutEffect(() => {
    if (offset) scrollTo(offset)
  }, [])
}
