/*
 * Draws nothing; it only passes the insets to its callback from an effect, after rendering, and
 * again if the callback changes.
 */
import { useEffect } from 'react'
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context'

/** Reports the screen's insets whenever they change. */
export const SafeAreaInsetsProvider = ({ onSetInsets }: { onSetInsets: (insets: EdgeInsets) => void }) => {
  const insets = useSafeAreaInsets()
  useEffect(() => onSetInsets(insets), [insets, onSetInsets])
  return null
}
