import { useCallback, useEffect, useRef, useState } from 'react'
import { Platform } from 'react-native'

/** Points beyond the screen in which rows stand ready: what the library takes, which knows of browsers that they lag. */
const AHEAD = Platform.OS === 'web' ? 500 : 250
/** Milliseconds in which the pictures of the first rows come. */
const PICTURES = 300

/** Rows beyond the screen wait until those on it are complete, or until somebody scrolls. */
export const useRowsAhead = () => {
  const [areDrawn, setDrawn] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  const draw = useCallback(() => setDrawn(true), [])
  return {
    areDrawn,
    drawDistance: areDrawn ? AHEAD : 0,
    draw,
    onLoad: useCallback(() => {
      timer.current = setTimeout(draw, PICTURES)
    }, [draw]),
  }
}
