/*
 * Lets the user pick an audio or a video call to a space and starts it. `CallVariants` draws
 * nothing itself: it ties the sheet built by `createCallSheet` to the reference through which
 * other components present it. A tap on a button records the type in the shared call controller,
 * starts the call and then closes the sheet.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appProvider } from '../../core/appProvider'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { SheetHeader } from '../../elements/modals/SheetHeader'
import { CallType } from '../../models/enumerations'
import type { SheetReference } from '../../models/spaces/SheetReference'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { createSheet } from '../modals/createSheet'
import { useReadySheet } from '../modals/useReadySheet'

interface CallVariantsProps {
  space: Space
  callVariantRef: SheetReference
}

/** The sheet in which the user chooses the kind of call. */
export const CallVariants = ({ space, callVariantRef }: CallVariantsProps) => {
  useReadySheet(callVariantRef, createCallSheet, space)
  return null
}

export const createCallSheet = (space: Space) => {
  // The callback names `sheet` inside its own initializer. That works as long as it runs after the
  // assignment, when the sheet is rendered.
  const sheet = createSheet(() => <CallSheet space={space} onClose={sheet.dismiss} />)
  return sheet
}

/**
 * `as const` keeps icons and texts as literal types, so they fit parameters that accept known
 * names only.
 */
const variants = [
  { type: CallType.Audio, icon: 'phone', text: 'common.call' },
  { type: CallType.Video, icon: 'videocam_enabled', text: 'common.videocall' },
] as const

const CallSheet = observer(({ space, onClose }: { space: Space; onClose: () => void }) => {
  const { model, modal, startCall } = appProvider.application
  const { callServiceController: calls } = model
  // An inset of 0, as on a screen without a home indicator, falls back to the default padding.
  const paddingBottom = useSafeAreaInsets().bottom || Theme.space20
  const call = async (type: CallType) => {
    // The type has to be set before the call starts: the buttons compare it with their own to
    // decide which of them shows the spinner, while the loading flag disables both.
    calls.setCallType(type)
    // Whoever has closed the sheet meanwhile may have opened it again.
    const closeSheet = modal.closerOfCurrent()
    // The sheet stays open until the start has finished.
    await startCall(space, type)
    closeSheet()
  }
  // The flag lives in the controller and outlasts this sheet. Without the reset on unmount, a flag
  // left on would keep both buttons disabled at the next opening.
  useEffect(() => () => calls.setIsLoading(false), [calls])
  return (
    <BottomSheetModal
      modalController={modal}
      adjustToContentHeight
      label={strings('common.call')}
      HeaderComponent={<SheetHeader onClose={onClose} />}
      renderer={() => (
        <View style={[styles.variants, { paddingBottom }]}>
          {variants.map(({ type, icon, text }) => (
            <ButtonOutlined
              key={type}
              icon={icon}
              text={strings(text)}
              loading={calls.isLoading && calls.callType === type}
              disabled={calls.isLoading}
              onPress={() => call(type)}
              style={styles.button}
            />
          ))}
        </View>
      )}
    />
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  variants: { gap: aligned(20), paddingTop: Theme.space12, paddingHorizontal: aligned(15) },
  button: { height: aligned(36), borderRadius: aligned(18) },
})
