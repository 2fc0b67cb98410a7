import { StyleSheet } from 'react-native'
import Animated, {
  FadeIn,
  FadeOut,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated'
import { AppText } from '../../elements/AppText'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** How far scrolling pushes the pill up, which is out of sight. */
const REFRESH_HEIGHT = aligned(70)

interface RefreshPillProps {
  /** How far the list below is scrolled. */
  offset: SharedValue<number>
  onPress: () => unknown
}

/** Offers to look anew. It makes way while the user reads on, and comes back when they scroll back. */
export const RefreshPill = ({ offset, onPress }: RefreshPillProps) => {
  const raised = useSharedValue(0)
  useAnimatedReaction(
    () => Math.max(0, offset.value),
    (y, before) => {
      raised.value = Math.min(REFRESH_HEIGHT, Math.max(0, raised.value + y - (before ?? y)))
    },
  )
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: -raised.value }] }))
  return (
    <Animated.View entering={FadeIn} exiting={FadeOut} pointerEvents="box-none" style={styles.place}>
      <Animated.View style={place}>
        <Touchable onPress={onPress} style={styles.pill}>
          <AppText weight="600" color={Theme.bgColor}>
            {strings('common.refresh')}
          </AppText>
        </Touchable>
      </Animated.View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: aligned(4), start: 0, end: 0, alignItems: 'center' },
  pill: withShadow(
    {
      minHeight: aligned(36),
      justifyContent: 'center',
      paddingHorizontal: Theme.space20,
      borderRadius: aligned(18),
      backgroundColor: Theme.tintColor,
    },
    { shadowType: ShadowType.ButtonShadow },
  ),
})
