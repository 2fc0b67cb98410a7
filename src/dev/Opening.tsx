/*
 * Draws a page of the agreement text, repeated four times, and calls open with the application
 * once the page is mounted, so what it opens comes over a page that is already there; a different
 * open given later is not called, as the effect has no dependencies.
 */
import { useEffect } from 'react'
import { StyleSheet, Text } from 'react-native'
import { Screen } from '../components/Screen'
import type { Application } from '../core/Application'
import { appProvider } from '../core/appProvider'
import { strings } from '../translations'
import { Theme } from '../utils/theme'

/** A page with something open above it. */
export const Opening = ({ open }: { open: (application: Application) => void }) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: opens once
  useEffect(() => open(appProvider.application), [])
  return (
    <Screen safearea>
      <Text style={styles.text}>{`${strings('login.agreement.description')}\n\n`.repeat(4)}</Text>
    </Screen>
  )
}

const styles = StyleSheet.create({
  text: {
    padding: Theme.space16,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    lineHeight: Theme.fontSize24,
  },
})
