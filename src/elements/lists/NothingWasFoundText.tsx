/*
 * Draws the translated text for a search without results; the caller's `style` comes last and so
 * wins over the margin set here.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'

/** Stands under a search input that found nothing. */
export const NothingWasFoundText = ({ style }: { style?: StyleProp<TextStyle> }) => (
  <AppText weight="300" lineHeight={18} color={Theme.grayIconColor} style={[styles.text, style]}>
    {strings('search.empty')}
  </AppText>
)

const styles = StyleSheet.create({
  text: { marginTop: Theme.space8 },
})
