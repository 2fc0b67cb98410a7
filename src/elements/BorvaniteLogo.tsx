import { StyleSheet, View } from 'react-native'
import { isRTL } from '../translations'
import { Theme } from '../utils/theme'
import { Icon } from './Icon'

const { aligned } = Theme

/** The word mark fills only the middle of its line, so a negative margin takes the rest away. */
const sizes = {
  regular: { mark: 58, box: 60, word: 100, margin: -35 },
  large: { mark: 90, box: 92, word: 140, margin: -52 },
}

interface BorvaniteLogoProps {
  size: keyof typeof sizes
  textPosition?: 'vertical' | 'horizontal'
}

export const BorvaniteLogo = ({ size, textPosition = 'horizontal' }: BorvaniteLogoProps) => {
  const { mark, box, word, margin } = sizes[size]
  return (
    <View
      accessible
      accessibilityRole="image"
      aria-label="Borvanite"
      style={textPosition === 'vertical' ? styles.column : [styles.row, isRTL && styles.reversed]}
    >
      <Icon
        name="borvanite_logo"
        size={aligned(mark)}
        color={Theme.tintColor}
        style={[styles.mark, { height: aligned(box), lineHeight: aligned(box) }]}
      />
      <Icon
        name="borvanite_logo_text"
        size={aligned(word)}
        color={Theme.bgBlackColor}
        style={[styles.word, { marginVertical: aligned(margin) }]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  /** The name is written from left to right in every language. */
  reversed: { flexDirection: 'row-reverse' },
  mark: { marginHorizontal: aligned(4) },
  word: { marginHorizontal: Theme.space10 },
})
