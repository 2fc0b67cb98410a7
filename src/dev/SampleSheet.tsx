import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../elements/AppText'
import { Screen } from '../elements/Screen'
import { Theme } from '../utils/theme'

/** A white screen for the samples of small controls, one under the other. */
export const SampleSheet = ({ children }: PropsWithChildren) => (
  <Screen safearea>
    <View style={styles.sheet}>{children}</View>
  </Screen>
)

/** Controls side by side, with a word on what they show. */
export const SampleRow = ({ name, children }: PropsWithChildren<{ name?: string }>) => (
  <View style={styles.group}>
    {name && (
      <AppText size={10} color={Theme.grayIconColor}>
        {name}
      </AppText>
    )}
    <View style={styles.row}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  sheet: { padding: Theme.screenWidthPadding, gap: Theme.space12 },
  group: { gap: Theme.space8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Theme.space12 },
})
