/*
 * Scrolls the fields of one form step, with an optional hint under them. A tap on a control while
 * the keyboard is open reaches that control at once, instead of only closing the keyboard.
 */
import type { PropsWithChildren } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'

/** A step that is typed, with a word of advice below it. */
export const TextStep = ({ hint, children }: PropsWithChildren<{ hint?: string }>) => (
  <ScrollView
    alwaysBounceVertical={false}
    keyboardShouldPersistTaps="handled"
    showsVerticalScrollIndicator={false}
    contentContainerStyle={styles.column}
  >
    {children}
    {hint && <AppText color={Theme.grayIconColor}>{hint}</AppText>}
  </ScrollView>
)

const styles = StyleSheet.create({
  column: { paddingTop: Theme.space20, paddingHorizontal: Theme.screenWidthPadding, gap: Theme.aligned(32) },
})
