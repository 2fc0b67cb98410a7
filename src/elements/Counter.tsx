import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { counterText } from '../utils/counterText'
import { Theme } from '../utils/theme'

const { aligned } = Theme

interface CounterProps {
  value?: number
  maxValue?: number
  /** Takes the place of the badge's own shape and position. */
  style?: StyleProp<ViewStyle>
}

export const Counter = ({ value, maxValue, style = styles.badge }: CounterProps) => {
  const text = counterText(value, maxValue)
  if (!text) return null
  return (
    <View style={style}>
      <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </View>
  )
}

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
  text: {
    marginHorizontal: aligned(5),
    color: Theme.bgColor,
    fontFamily: Theme.fontFamilyBold,
    fontSize: Theme.fontSize12,
    fontWeight: 'bold',
  },
})
