import { Children, useEffect, useRef } from 'react'
import { type HostInstance, StyleSheet, View, type ViewStyle } from 'react-native'
import { isRTL } from '../translations'
import { elementOf } from '../utils/elementOf'
import { Theme } from '../utils/theme'
import { clipped } from './clipped'
import { covered } from './covered'
import { followSwipe } from './followSwipe'
import type { PagerProps } from './Pager'

const WIDTH = Theme.windowWidth
const forwards = isRTL ? 1 : -1

/** In a browser a gesture of the library costs as much as a whole post, and feeds are full of them. */
export const Pager = ({ page, onChange, width = WIDTH, onTouch, children }: PagerProps) => {
  const outOfSight = (WIDTH + width) / 2
  const frame = useRef<HostInstance>(null)
  const row = useRef<HostInstance>(null)
  /** A browser takes the end of a drag for a click as well. */
  const wasDragged = useRef(false)
  const pages = Children.toArray(children(run => () => (wasDragged.current ? undefined : run())))
  const latest = useRef({ page, last: 0, width, onChange, onTouch })
  latest.current = { page, last: pages.length - 1, width, onChange, onTouch }

  useEffect(() => {
    const { style } = elementOf(row)
    const within = (position: number) => Math.min(latest.current.last, Math.max(0, position))
    const moveTo = (position: number) => {
      style.transform = `translateX(${forwards * latest.current.width * position}px)`
    }
    /** Where a drag found them, which may be between two pages. */
    let grabbed = 0
    return followSwipe(elementOf(frame), {
      onPress() {
        wasDragged.current = false
        latest.current.onTouch?.()
      },
      onStart() {
        wasDragged.current = true
        const { m41 } = new DOMMatrix(getComputedStyle(elementOf(row)).transform)
        grabbed = m41 / (forwards * latest.current.width)
        style.transition = 'none'
      },
      onMove: distance => moveTo(within(grabbed + (forwards * distance) / latest.current.width)),
      onRelease(turn) {
        const next = within(latest.current.page + forwards * turn)
        style.transition = ''
        moveTo(next)
        latest.current.onChange(next)
      },
    })
  }, [])

  return (
    <View ref={frame} style={styles.frame}>
      <View
        ref={row}
        style={[
          styles.row,
          {
            width: pages.length * width,
            marginStart: (WIDTH - width) / 2,
            transform: [{ translateX: forwards * width * page }],
          },
        ]}
      >
        {Children.map(pages, (content, at) => (
          <View {...covered(Math.abs(at - page) * width >= outOfSight)} style={{ width }}>
            {content}
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  // A finger that moves up or down scrolls what lies below.
  frame: { flex: 1, ...clipped, touchAction: 'pan-y', userSelect: 'none' } as ViewStyle,
  row: {
    flex: 1,
    flexDirection: 'row',
    alignSelf: 'flex-start',
    transition: 'transform 0.28s cubic-bezier(0.33, 1, 0.68, 1)',
  } as ViewStyle,
})
