/*
 * Lays a bubble with a small triangle on top over what its parent holds. It keeps no state of its
 * own: the button calls the parent's `action`, and the bubble stays until the parent stops
 * rendering it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { strings } from '../../translations'
import { animateNextLayout } from '../../utils/animateNextLayout'
import { Theme, withOpacity } from '../../utils/theme'
import { AppText } from '../AppText'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface TooltipProps {
  text?: string
  style?: StyleProp<ViewStyle>
  /** Takes the hint away. */
  action: () => void
}

/** A hint in a bubble over what stands below it. */
export const Tooltip = ({
  text = strings('profile.info.add.language.recommend'),
  style,
  action,
}: TooltipProps) => {
  const close = () => {
    // Asked for before the action, so that the layout change the action causes is the next one.
    animateNextLayout()
    action()
  }
  return (
    <View style={[styles.place, style]}>
      <View style={styles.pointer} />
      <View style={styles.bubble}>
        <AppText lineHeight={18} color={Theme.bgColor}>
          {text}
        </AppText>
        <Touchable hitSlop={Theme.smallElementsHitSlop} onPress={close} style={styles.button}>
          <AppText lineHeight={18} weight="600" color={Theme.bgColor}>
            {strings('common.got_it')}
          </AppText>
        </Touchable>
      </View>
    </View>
  )
}

/**
 * Shared by the triangle and the bubble, so that both read as one shape.
 */
const color = withOpacity(Theme.mainDark, 0.92)

/**
 * The pointer is all border: with no top edge and clear sides, the coloured bottom edge shows as a
 * triangle that points up.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', top: aligned(218), start: 0, end: 0, zIndex: 1 },
  pointer: {
    marginStart: aligned(15),
    width: 0,
    borderWidth: aligned(8),
    borderTopWidth: 0,
    borderColor: 'transparent',
    borderBottomColor: color,
  },
  bubble: { padding: Theme.space14, gap: Theme.space10, borderRadius: aligned(10), backgroundColor: color },
  button: { alignSelf: 'flex-end' },
})
