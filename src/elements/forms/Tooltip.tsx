import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { strings } from '../../translations'
import { animateNextLayout } from '../../utils/animateNextLayout'
import { Theme, withOpacity } from '../../utils/theme'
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
    animateNextLayout()
    action()
  }
  return (
    <View style={[styles.place, style]}>
      <View style={styles.pointer} />
      <View style={styles.bubble}>
        <Text maxFontSizeMultiplier={1.5} style={styles.text}>
          {text}
        </Text>
        <Touchable hitSlop={Theme.smallElementsHitSlop} onPress={close} style={styles.button}>
          <Text maxFontSizeMultiplier={1.5} style={[styles.text, styles.action]}>
            {strings('common.got_it')}
          </Text>
        </Touchable>
      </View>
    </View>
  )
}

const color = withOpacity(Theme.mainDark, 0.92)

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
  text: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    lineHeight: aligned(18),
    color: Theme.bgColor,
  },
  button: { alignSelf: 'flex-end' },
  action: { fontWeight: '600' },
})
