/*
 * Subscribes to the back button for as long as a search is on, and lets go of it through the
 * cleanup that `onBackPress` returns to the effect.
 */
import { NavigationContext } from '@react-navigation/native'
import { use, useEffect } from 'react'
import { appProvider } from '../../../core/appProvider'
import { onBackPress } from '../../../platform/backButton'

/** A step back ends the search before it leaves the screen. */
export const useBackFromSearch = (isSearching: boolean, clearSearch: () => void): void => {
  const { modal } = appProvider.application
  const navigation = use(NavigationContext)
  useEffect(() => {
    if (!isSearching) return
    return onBackPress(() => {
      // An open modal or another focused screen leaves the press unhandled. Without a navigation
      // context the comparison is with undefined, so the search is still cleared.
      if (modal.isVisible || navigation?.isFocused() === false) return false
      clearSearch()
      return true
    })
  }, [isSearching, modal, navigation, clearSearch])
}
