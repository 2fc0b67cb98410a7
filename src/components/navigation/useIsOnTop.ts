/*
 * Turns the focus and blur events of the surrounding navigation into a boolean state.
 */
import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useState } from 'react'

/** Whether no other screen covers this one. */
export const useIsOnTop = (): boolean => {
  const navigation = use(NavigationContext)
  // Without a navigator around it, a component counts as on top for good.
  const [isOnTop, setOnTop] = useState(() => navigation?.isFocused() ?? true)
  useEffect(() => {
    const stops = [
      navigation?.addListener('focus', () => setOnTop(true)),
      navigation?.addListener('blur', () => setOnTop(false)),
    ]
    // Removes both listeners on unmount or when the navigation changes.
    return () => {
      for (const stop of stops) stop?.()
    }
  }, [navigation])
  return isOnTop
}
