import { observer } from 'mobx-react-lite'
import { createContext, Fragment, type PropsWithChildren, type ReactNode, use } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppText } from '../../elements/AppText'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import type { Space } from '../../models/spaces/Space'
import { isRTL } from '../../translations'
import { Theme } from '../../utils/theme'
import { AvatarWithHighlights } from '../spaces/AvatarWithHighlights'

const { aligned } = Theme

/** What stays of the bar once the card is scrolled away, below the status bar. */
export const BAR_HEIGHT = aligned(56)
const AVATAR = aligned(88)
const BUTTON = aligned(48)
/** Of a button that has another one outside it, once the bar is folded up. */
const INNER_PLACE = aligned(42)

/** Over so much scrolling the bar folds up, and so deep lies the middle of the avatar before. */
const looks = {
  plain: { distance: aligned(90), middle: aligned(50) },
  cover: { distance: aligned(140), middle: aligned(92) },
}

export const hasCoverLook = (space: Space): boolean => space.cover !== '' && !space.isSelfEmployed

const lookOf = (space: Space) => looks[hasCoverLook(space) ? 'cover' : 'plain']

/** Where the picture on top of the card ends. */
export const avatarBottom = (space: Space): number => lookOf(space).middle + AVATAR / 2 + aligned(4)

/** How far the bar is folded up, from 0 to 1. */
const Folding = createContext<SharedValue<number> | null>(null)

const useFolding = (): SharedValue<number> => {
  const open = useSharedValue(0)
  return use(Folding) ?? open
}

interface BarButtons {
  /** At the edge of the page. */
  outer?: ReactNode
  /** Beside the avatar. */
  inner?: ReactNode
}

interface PageBarProps {
  page: SpacePage
  /** How far the page is scrolled. */
  offset: SharedValue<number>
  /** In place of the avatar. */
  picture?: ReactNode
  start?: BarButtons
  end?: BarButtons
}

/**
 * Lies over the top of a page. While the page is scrolled up the avatar shrinks, the name takes its place and the
 * buttons move to the edges, all on the animation thread.
 */
export const PageBar = observer(({ page, offset, picture, start = {}, end = {} }: PageBarProps) => {
  const { space, highlight } = page
  const { top } = useSafeAreaInsets()
  const hasCover = hasCoverLook(space)
  const { distance, middle } = lookOf(space)
  const folding = useDerivedValue(() => Math.min(1, Math.max(0, offset.value / distance)))
  /** Some phones let a page be pulled down beyond its top. */
  const pull = useDerivedValue(() => Math.max(0, -offset.value))
  const ground = useAnimatedStyle(() => ({ opacity: hasCover ? folding.value : 1 }))
  const avatar = useAnimatedStyle(() => ({
    transform: [{ translateY: pull.value - distance * folding.value }, { scale: 1 - folding.value }],
  }))
  const name = useAnimatedStyle(() => ({ opacity: Math.max(0, 2 * folding.value - 1) }))
  const hasOuter = Boolean(start.outer || end.outer)
  const room = hasOuter ? BUTTON + INNER_PLACE : BUTTON
  const places = (['start', 'end'] as const).map(side => {
    const { outer, inner } = { start, end }[side]
    return (
      <Fragment key={side}>
        <Place side={side} from={{ x: 0, y: hasCover ? BAR_HEIGHT / 2 : middle }} to={0}>
          {outer}
        </Place>
        <Place side={side} from={{ x: aligned(82), y: middle }} to={hasOuter ? INNER_PLACE : 0}>
          {inner}
        </Place>
      </Fragment>
    )
  })
  return (
    <Folding value={folding}>
      <View pointerEvents="box-none" style={[styles.bar, { paddingTop: top }]}>
        {/* Takes the taps that would reach what is scrolled away under the bar. */}
        <View onStartShouldSetResponder={() => true} style={[styles.ground, { height: top + BAR_HEIGHT }]}>
          <Animated.View style={[styles.colour, ground]} />
        </View>
        <View pointerEvents="box-none">
          <Animated.View style={[styles.avatar, { top: middle - AVATAR / 2, height: AVATAR }, avatar]}>
            {picture ?? <AvatarWithHighlights space={space} highlight={highlight} />}
          </Animated.View>
          <Animated.View pointerEvents="none" style={[styles.name, { start: room, end: room }, name]}>
            <AppText
              aria-hidden
              allowFontScaling={false}
              numberOfLines={1}
              size={16}
              weight="700"
              lineHeight={22}
              style={styles.text}
            >
              {space.name}
            </AppText>
          </Animated.View>
          {places}
        </View>
      </View>
    </Folding>
  )
})

/** The avatar where it is before anything is scrolled. */
export const RestingAvatar = observer(({ page }: { page: SpacePage }) => {
  const { space, variant, highlight } = page
  const { top } = useSafeAreaInsets()
  if (variant === 'banned' || variant === 'deleted') return null
  return (
    <View style={[styles.avatar, { top: top + lookOf(space).middle - AVATAR / 2 }]}>
      <AvatarWithHighlights space={space} highlight={highlight} />
    </View>
  )
})

interface PlaceProps {
  side: 'start' | 'end'
  /** While the card is there: the distance from the edge, and how deep the middle lies. */
  from: { x: number; y: number }
  /** The distance from the edge once it is gone. */
  to: number
}

const Place = ({ side, from, to, children }: PropsWithChildren<PlaceProps>) => {
  const folding = useFolding()
  const outwards = (side === 'start') === isRTL ? 1 : -1
  const depth = from.y - BAR_HEIGHT / 2
  const motion = useAnimatedStyle(() => ({
    transform: [
      { translateX: outwards * (from.x - to) * folding.value },
      { translateY: -depth * folding.value },
    ],
  }))
  if (!children) return null
  return (
    <Animated.View style={[styles.place, { [side]: from.x, top: from.y - BUTTON / 2 }, motion]}>
      {children}
    </Animated.View>
  )
}

/** The light ground of a button that would be lost on a cover. */
export const Disc = ({ size = 48 }: { size?: number }) => {
  const folding = useFolding()
  const visibility = useAnimatedStyle(() => ({ opacity: 1 - folding.value }))
  const edge = aligned(size)
  return (
    <Animated.View
      pointerEvents="none"
      style={[styles.disc, { width: edge, height: edge, borderRadius: edge / 2 }, visibility]}
    />
  )
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, start: 0, end: 0 },
  ground: { position: 'absolute', top: 0, start: 0, end: 0 },
  colour: { flex: 1, backgroundColor: Theme.lightBlueBgColor },
  avatar: {
    position: 'absolute',
    alignSelf: 'center',
    transformOrigin: 'bottom',
  },
  name: { position: 'absolute', top: 0, height: BAR_HEIGHT, justifyContent: 'center' },
  text: { textAlign: 'center' },
  place: {
    position: 'absolute',
    width: BUTTON,
    height: BUTTON,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: { position: 'absolute', backgroundColor: Theme.bgColor },
})
