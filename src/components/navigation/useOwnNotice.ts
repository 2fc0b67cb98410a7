import { useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import { useIsOnTop } from './useIsOnTop'

/** What a screen says about itself lasts no longer than it is on top, whichever way the user leaves it. */
export const useOwnNotice = (notice: string): void => {
  const isOnTop = useIsOnTop()
  useEffect(
    () => (isOnTop ? () => appProvider.application.model.snacksCtrl.hide(notice) : undefined),
    [isOnTop, notice],
  )
}
