/*
 * Stacks its children in a rounded grey panel with even gaps, so they need no outer margins of
 * their own.
 */
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { Theme } from '../../utils/theme'

/** Holds what a decision is about. */
export const ComplaintBox = ({ children }: PropsWithChildren) => <View style={styles.box}>{children}</View>

const styles = StyleSheet.create({
  box: {
    gap: Theme.space16,
    padding: Theme.space16,
    borderRadius: Theme.space16,
    backgroundColor: Theme.lightGrayColor,
  },
})
