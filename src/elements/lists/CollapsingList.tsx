import { type ReactNode, type Ref, useCallback, useImperativeHandle, useRef, useState } from 'react'
import { type LayoutChangeEvent, Platform, type ScrollViewProps, StyleSheet, View } from 'react-native'
import Animated, {
  type AnimatedRef,
  type SharedValue,
  useAnimatedRef,
  useAnimatedStyle,
  useScrollOffset,
} from 'react-native-reanimated'
import { List, type ListProps } from './List'
import type { ScrollHandler } from './ScrollShadowOverlayHoc'

/** A browser pins what stands in the list by itself. On phones it lies over the list. */
const pinsByItself = Platform.OS === 'web'

type CollapsingListProps<Item> = ListProps<Item> & {
  /** Scrolls away with the rows. */
  header: ReactNode
  /** Below the header, and then below what lies over the top of the list. */
  pinned: ReactNode
  /** How much of the list's top lies under something else once the header is gone. */
  covered: number
  /** Follows the scrolling on the animation thread. */
  offset: SharedValue<number>
  top: Ref<CollapsingListHandle>
}

export interface CollapsingListHandle {
  /** For other rows in place of these: what was scrolled away of the header stays so. */
  toFirstRow(): void
}

/** A list whose header scrolls away up to a strip that stays. */
export const CollapsingList = <Item,>(props: CollapsingListProps<Item>) => {
  const { header, pinned, covered, offset, top, contentContainerStyle, ...rest } = props
  const [height, setHeight] = useState({ list: 0, header: 0, pinned: 0 })
  const measure = (part: keyof typeof height) => (event: LayoutChangeEvent) => {
    const measured = event.nativeEvent.layout.height
    setHeight(known => (known[part] === measured ? known : { ...known, [part]: measured }))
  }
  const collapse = Math.max(0, height.header - covered)
  const jump = useRef<Jump>(null)
  const renderScrollComponent = useCallback(
    (scroll: ScrollViewProps) => <FollowedScrollView {...scroll} offset={offset} jump={jump} />,
    [offset],
  )
  useImperativeHandle(top, () => ({
    toFirstRow() {
      if (offset.value > collapse) jump.current?.(collapse)
    },
  }))
  const strip = <View onLayout={measure('pinned')}>{pinned}</View>
  return (
    <View onLayout={measure('list')} style={styles.frame}>
      <List
        {...rest}
        ListHeaderComponent={
          <>
            <View onLayout={measure('header')}>{header}</View>
            {pinsByItself ? strip : <View style={{ height: height.pinned }} />}
          </>
        }
        ListHeaderComponentStyle={pinsByItself ? { ...sticky, top: -collapse } : undefined}
        // Few rows too let the whole header scroll away, and fill the list before it has been measured.
        contentContainerStyle={[{ flexGrow: 1, minHeight: height.list + collapse }, contentContainerStyle]}
        renderScrollComponent={renderScrollComponent}
      />
      {!pinsByItself && (
        <Following offset={offset} from={height.header} to={covered}>
          {strip}
        </Following>
      )}
    </View>
  )
}

interface FollowingProps {
  offset: SharedValue<number>
  from: number
  to: number
  children: ReactNode
}

const Following = ({ offset, from, to, children }: FollowingProps) => {
  const follow = useAnimatedStyle(() => ({
    transform: [{ translateY: Math.max(to, from - offset.value) }],
  }))
  return <Animated.View style={[styles.following, follow]}>{children}</Animated.View>
}

type Jump = (y: number) => void

interface FollowedScrollViewProps extends ScrollViewProps {
  offset: SharedValue<number>
  jump: Ref<Jump>
  ref?: Ref<unknown>
}

const FollowedScrollView = ({ offset, jump, ref, onScroll, ...rest }: FollowedScrollViewProps) => {
  const view: AnimatedRef<Animated.ScrollView> = useAnimatedRef()
  useScrollOffset(view, offset)
  useImperativeHandle(ref, () => view.current)
  const last = useRef<Parameters<ScrollHandler>[0]>(null)
  useImperativeHandle(jump, () => y => {
    view.current?.scrollTo({ x: 0, y, animated: false })
    offset.value = y
    if (!last.current) return
    // The list would hear of it two frames late, and be blank till then.
    const nativeEvent = { ...last.current.nativeEvent, contentOffset: { x: 0, y } }
    onScroll?.({ ...last.current, nativeEvent })
  })
  return (
    <Animated.ScrollView
      {...rest}
      ref={view}
      onScroll={event => {
        last.current = event
        onScroll?.(event)
      }}
    />
  )
}

const sticky = { position: 'sticky', zIndex: 1 } as object

const styles = StyleSheet.create({
  frame: { flex: 1 },
  following: { position: 'absolute', top: 0, start: 0, end: 0 },
})
