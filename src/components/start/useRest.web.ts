import { useEffect, useState } from 'react'
import { loadPiece } from '../../platform/loadPiece'
import type { Rest } from './useRest'

let rest: Rest | undefined
let coming: Promise<Rest> | undefined

export const loadedRest = (): Rest | undefined => rest

/** A browser shows the first screen before it loads the rest of the application. */
export const loadRest = (): Promise<Rest> => {
  coming ??= loadPiece(() => import('./rest')).then(loaded => {
    rest = loaded
    return loaded
  })
  return coming
}

/** What nobody waits for leaves the first screen its time. */
export const useRest = (isUrgent = false): Rest | undefined => {
  const [loaded, setLoaded] = useState(rest)
  useEffect(() => {
    if (loaded) return
    const load = () => void loadRest().then(setLoaded)
    if (isUrgent || !window.requestIdleCallback) load()
    else requestIdleCallback(load)
  }, [loaded, isUrgent])
  return loaded
}
