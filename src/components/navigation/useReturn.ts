import { reaction } from 'mobx'
import { useEffect, useRef } from 'react'
import { appProvider } from '../../core/appProvider'
import { useIsOnTop } from './useIsOnTop'

/** Runs each time that the user comes back to this screen, from another one above it or from another application. */
export const useReturn = (onReturn: () => unknown): void => {
  const isOnTop = useIsOnTop()
  const latest = useRef(onReturn)
  latest.current = onReturn
  const wasAway = useRef(false)
  useEffect(
    () =>
      reaction(
        () => isOnTop && appProvider.application.model.appCtrl?.isAppInActiveStatus !== false,
        isInSight => {
          if (isInSight && wasAway.current) latest.current()
          wasAway.current = !isInSight
        },
        { fireImmediately: true },
      ),
    [isOnTop],
  )
}
