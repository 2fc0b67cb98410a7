import { useEffect, useMemo, useRef } from 'react'
import type { GestureResponderEvent, ViewProps } from 'react-native'
import { CLICK } from '../utils/pressGate'

/** Milliseconds that make a press a long one. */
const LONG = 500

type Responder = Pick<
  ViewProps,
  | 'onStartShouldSetResponder'
  | 'onResponderGrant'
  | 'onResponderMove'
  | 'onResponderRelease'
  | 'onResponderTerminate'
>

/** A link does what a tap on it asks for. In a browser the text around it hears of the tap too. */
const isOnLink = ({ nativeEvent: { target } }: GestureResponderEvent): boolean =>
  Boolean((target as unknown as Partial<Element>).closest?.('[role="link"]'))

/**
 * Tells taps and long presses on a view that is no control, for much less than a control costs. `wasHeld` is for
 * the links inside: the end of a long press is no tap on what lies under the finger.
 */
export const useHold = (onHold: () => unknown, onTap?: () => unknown) => {
  const latest = useRef({ onHold, onTap })
  latest.current = { onHold, onTap }
  const wasHeld = useRef(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  const responder = useMemo<Responder>(() => {
    let start = { x: 0, y: 0 }
    const pointOf = ({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) => ({ x, y })
    const stop = () => clearTimeout(timer.current)
    return {
      onStartShouldSetResponder: () => true,
      onResponderGrant(event) {
        start = pointOf(event)
        wasHeld.current = false
        timer.current = setTimeout(() => {
          wasHeld.current = true
          latest.current.onHold()
        }, LONG)
      },
      onResponderMove(event) {
        const { x, y } = pointOf(event)
        if (Math.hypot(x - start.x, y - start.y) > 2 * CLICK) stop()
      },
      onResponderRelease(event) {
        stop()
        if (!wasHeld.current && !isOnLink(event)) latest.current.onTap?.()
      },
      onResponderTerminate: stop,
    }
  }, [])
  return { responder, wasHeld }
}
