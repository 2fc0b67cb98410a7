import { useEffect, useState } from 'react'

const WORTH_A_WORD = 500

/** Whether something has held for a while. A spinner for each short wait would only flicker. */
export const useLasting = (holds: boolean): boolean => {
  const [lasts, setLasts] = useState(false)
  useEffect(() => {
    if (!holds) return
    const timer = setTimeout(() => setLasts(true), WORTH_A_WORD)
    return () => {
      clearTimeout(timer)
      setLasts(false)
    }
  }, [holds])
  return lasts
}
