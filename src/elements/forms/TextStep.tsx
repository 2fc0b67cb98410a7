import type { PropsWithChildren } from 'react'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { Theme } from '../../utils/theme'

/** A step that is typed, with a word of advice below it. */
export const TextStep = ({ hint, children }: PropsWithChildren<{ hint?: string }>) => (
  <ScrollView
    alwaysBounceVertical={false}
    keyboardShouldPersistTaps="handled"
    showsVerticalScrollIndicator={false}
    contentContainerStyle={styles.column}
  >
    {children}
    {hint && (
      <Text maxFontSizeMultiplier={1.5} style={styles.hint}>
        {hint}
      </Text>
    )}
  </ScrollView>
)

const styles = StyleSheet.create({
  column: { paddingTop: Theme.space20, paddingHorizontal: Theme.screenWidthPadding, gap: Theme.aligned(32) },
  hint: { fontFamily: Theme.fontFamilyRegular, fontSize: Theme.fontSize14, color: Theme.grayIconColor },
})
