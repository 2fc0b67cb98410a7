import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** Stands under a search input that found nothing. */
export const NothingWasFoundText = ({ style }: { style?: StyleProp<TextStyle> }) => (
  <Text style={[styles.text, style]}>{strings('search.empty')}</Text>
)

const styles = StyleSheet.create({
  text: {
    marginTop: Theme.space8,
    color: Theme.grayIconColor,
    fontFamily: Theme.fontFamilyInter,
    fontWeight: '300',
    fontSize: Theme.fontSize14,
    lineHeight: Theme.space18,
  },
})
