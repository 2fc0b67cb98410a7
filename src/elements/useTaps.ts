import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useRef, useState } from 'react'
import { createPressGate } from '../utils/pressGate'

interface Taps {
  /** Runs once it is certain that no second tap follows. */
  onTap?: () => unknown
  onDoubleTap?: () => unknown
}

/** The longest time between two taps that belong together, in milliseconds. */
const INTERVAL = 300

/** Tells one tap from two. Gives what has to hear of each of them. */
export const useTaps = (taps: Taps): (() => void) => {
  const navigation = use(NavigationContext)
  const [press] = useState(() => createPressGate())
  const latest = useRef(taps)
  latest.current = taps
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  return useRef(() => {
    if (timer.current !== undefined) {
      clearTimeout(timer.current)
      timer.current = undefined
      press(() => latest.current.onDoubleTap?.())
      return
    }
    timer.current = setTimeout(() => {
      timer.current = undefined
      // Whoever has gone elsewhere meanwhile is left alone.
      if (navigation?.isFocused() !== false) press(() => latest.current.onTap?.())
    }, INTERVAL)
  }).current
}
