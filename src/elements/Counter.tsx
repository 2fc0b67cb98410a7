/*
 * Draws a small badge with the text that `counterText` makes of a number, or nothing at all if
 * that text is empty.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { counterText } from '../utils/counterText'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'

const { aligned } = Theme

interface CounterProps {
  value?: number
  maxValue?: number
  /** Takes the place of the badge's own shape and position. */
  style?: StyleProp<ViewStyle>
}

/**
 * A given `style` replaces the badge's whole, so it has to bring its own ground, size and
 * position.
 */
export const Counter = ({ value, maxValue, style = styles.badge }: CounterProps) => {
  const text = counterText(value, maxValue)
  if (!text) return null
  return (
    <View style={style}>
      <AppText
        allowFontScaling={false}
        numberOfLines={1}
        font="title"
        size={12}
        weight="700"
        color={Theme.bgColor}
        style={styles.text}
      >
        {text}
      </AppText>
    </View>
  )
}

/**
 * The height is fixed, which is why the text above does not follow the system's text size.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    end: aligned(2),
    top: aligned(-8),
    height: aligned(14),
    minWidth: aligned(15),
    borderRadius: aligned(15),
    backgroundColor: Theme.tintColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { marginHorizontal: aligned(5) },
})
