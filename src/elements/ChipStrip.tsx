/*
 * Lays its children out in a row that scrolls sideways, and lets a chip take a tap while the
 * keyboard is open.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { Theme } from '../utils/theme'

/** Chips in one line, which scrolls where they need more room. */
export const ChipStrip = ({ children }: { children: ReactNode }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    style={styles.strip}
    contentContainerStyle={styles.chips}
  >
    {children}
  </ScrollView>
)

/**
 * Without `flexGrow: 0` the strip would take spare height in a column.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  chips: {
    gap: Theme.aligned(6),
    paddingVertical: Theme.aligned(6),
    paddingHorizontal: Theme.screenWidthPadding,
  },
})
