/*
 * Scales and moves its first child element under two fingers, writing straight to that element's
 * style, so no render is needed during the gesture. The start of a touch records the distance and
 * the midpoint of the fingers, and moves are measured against that record. A lifted finger or a
 * cancelled touch animates the element back and clears it.
 */
import { type PropsWithChildren, type TouchEvent, useMemo } from 'react'
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'

interface Pinch {
  distance: number
  x: number
  y: number
}

const pinchOf = ({ touches }: TouchEvent): Pinch | undefined => {
  const [a, b] = [touches[0], touches[1]]
  if (!a || !b) return undefined
  const distance = Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY)
  return { distance, x: (a.clientX + b.clientX) / 2, y: (a.clientY + b.clientY) / 2 }
}

/**
 * In a browser a gesture of the library costs more than the photo that it is for, and feeds are full of them. Holds
 * that photo alone.
 */
export const PinchZoom = ({ style, children }: PropsWithChildren<{ style?: StyleProp<ViewStyle> }>) => {
  const handlers = useMemo(() => {
    // Shared by the handlers, which are made once, so a render in mid-gesture does not lose it.
    // Undefined means that no pinch is running.
    let start: Pinch | undefined
    const lookOf = (frame: Element) => (frame.firstElementChild as HTMLElement).style
    const release = ({ currentTarget }: TouchEvent) => {
      if (start) Object.assign(lookOf(currentTarget), { transition: 'transform 0.2s', transform: '' })
      start = undefined
    }
    return {
      onTouchStart(event: TouchEvent) {
        start = pinchOf(event)
        if (!start) return
        const { left, top } = event.currentTarget.getBoundingClientRect()
        // The midpoint relative to the frame, so that the content grows from between the fingers.
        const transformOrigin = `${start.x - left}px ${start.y - top}px`
        Object.assign(lookOf(event.currentTarget), { transition: 'none', transformOrigin })
      },
      onTouchMove(event: TouchEvent) {
        const now = pinchOf(event)
        if (!start || !now) return
        // Never below full size: fingers that go from 100 to 150 apart give 1.5, from 100 to 50
        // give 1.
        const scale = Math.max(1, now.distance / start.distance)
        lookOf(event.currentTarget).transform =
          `translate(${now.x - start.x}px, ${now.y - start.y}px) scale(${scale})`
      },
      onTouchEnd: release,
      onTouchCancel: release,
    }
  }, [])
  return (
    <View {...(handlers as unknown as ViewProps)} style={[styles.frame, style]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  // One finger scrolls the list below, two belong to the photo.
  frame: { overflow: 'hidden', touchAction: 'pan-y' } as ViewStyle,
})
