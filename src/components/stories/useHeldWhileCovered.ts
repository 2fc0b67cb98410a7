import { reaction } from 'mobx'
import { useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import type { ShowClock } from '../../models/media/ShowClock'
import { useIsOnTop } from '../navigation/useIsOnTop'

/**
 * What plays by itself stands while anything lies over its screen, be it another screen, a menu or a call, and
 * while the application is not in front.
 */
export const useHeldWhileCovered = (clock: ShowClock): void => {
  const isOnTop = useIsOnTop()
  useEffect(
    () =>
      reaction(
        () => {
          const { modal, model } = appProvider.application
          return (
            !isOnTop ||
            modal.isVisible ||
            model.callServiceController.isPresentIncomingCallModal ||
            model.appCtrl?.isAppInActiveStatus === false
          )
        },
        isCovered => clock.hold('covered', isCovered),
        { fireImmediately: true },
      ),
    [clock, isOnTop],
  )
  // Nobody looks any more.
  useEffect(() => () => clock.hold('covered'), [clock])
}
