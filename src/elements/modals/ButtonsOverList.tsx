import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { Theme, withOpacity } from '../../utils/theme'

/** Buttons side by side. The list under them fades out towards the sheet's bottom edge. */
export const ButtonsOverList = ({ children }: PropsWithChildren) => (
  <View style={styles.row}>
    <View pointerEvents="none" style={styles.veil} />
    {children}
  </View>
)

const { aligned } = Theme

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Theme.space12 },
  veil: {
    position: 'absolute',
    top: aligned(-30),
    bottom: aligned(-60),
    start: -Theme.screenWidthPadding,
    end: -Theme.screenWidthPadding,
    backgroundImage: `linear-gradient(180deg, ${withOpacity(Theme.bgColor, 0)}, ${Theme.bgColor} 50%)`,
  },
})
