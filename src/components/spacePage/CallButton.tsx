import { observer } from 'mobx-react-lite'
import { appProvider } from '../../core/appProvider'
import type { SheetReference } from '../../models/spaces/SheetReference'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'
import { BarButton } from './BarButton'

interface CallButtonProps {
  space: Space
  /** The sheet in which the user chooses the kind of call. */
  callVariantRef?: SheetReference
}

/** Offers a call to a person, or says why there can be none. */
export const CallButton = observer(({ space, callVariantRef }: CallButtonProps) => {
  const { profile, callServiceController, connectyCubeAuthController, snacksCtrl } =
    appProvider.application.model
  const hasNoCalls = space.connectyUser === false
  const hasProfile = Boolean(profile.space?.isSelfEmployed)
  const call = () => {
    // What kept the last try from working may be over.
    snacksCtrl.hidePassing()
    if (!connectyCubeAuthController.isConnected) {
      // Whoever tries again need not sit out the pause between two attempts.
      void connectyCubeAuthController.connect()
      callServiceController.notices.showToastConnectionError()
    } else if (!hasProfile) callServiceController.notices.showToastDoesNotHaveProfile()
    else if (!callServiceController.disableSafeArea) callServiceController.notices.showToastActiveCallInfo()
    else callVariantRef?.current?.present()
  }
  return (
    <BarButton
      disc={48}
      icon="phone"
      color={hasNoCalls || !hasProfile ? Theme.grayIconColor : Theme.tintColor}
      disabled={hasNoCalls}
      onPress={call}
    />
  )
})
