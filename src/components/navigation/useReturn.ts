import { useEffect, useRef } from 'react'
import { useIsOnTop } from './useIsOnTop'

/** Runs each time that the user comes back to this screen from another one above it. */
export const useReturn = (onReturn: () => unknown): void => {
  const isOnTop = useIsOnTop()
  const latest = useRef(onReturn)
  latest.current = onReturn
  const wasCovered = useRef(false)
  useEffect(() => {
    if (isOnTop && wasCovered.current) latest.current()
    wasCovered.current = !isOnTop
  }, [isOnTop])
}
