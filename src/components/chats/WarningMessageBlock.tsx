/*
 * Draws a tinted block with a warning icon beside a text that the caller has already translated. A
 * style passed in reaches the inner row, not the coloured block around it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { Theme } from '../../utils/theme'

/** Stands where nobody can write, and says why. */
export const WarningMessageBlock = ({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) => (
  <View style={styles.block}>
    <View style={[styles.row, style]}>
      <Icon name="warning" size={Theme.fontSize22} color={Theme.tintColor} />
      <AppText style={styles.text}>{text}</AppText>
    </View>
  </View>
)

const { aligned } = Theme

/**
 * With flex the text takes the width left by the icon, so a long warning wraps.
 */
const styles = StyleSheet.create({
  block: {
    marginHorizontal: Theme.screenWidthPadding,
    marginBottom: Theme.space12,
    borderRadius: aligned(10),
    backgroundColor: Theme.lightPinkH400,
  },
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: aligned(15), marginStart: aligned(13) },
  text: { flex: 1, marginHorizontal: aligned(9) },
})
