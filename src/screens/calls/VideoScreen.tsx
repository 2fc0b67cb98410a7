/*
 * Shows the current call: the video views once a video call is active, and otherwise the opponent
 * with the status lines. Everything comes from the shared call controller, which the screen also
 * tells whether it is in view. Two effects tie it to navigation: one reports the focus, the other
 * goes back when no call is left. The buttons for the call itself are in the tool bar.
 */
import { useIsFocused } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { CallBackground } from '../../components/calls/CallBackground'
import { CallOpponent } from '../../components/calls/CallOpponent'
import { CallVideoViews } from '../../components/calls/CallVideoViews'
import { ToolBar } from '../../components/calls/ToolBar'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import { CallState, CallType } from '../../models/enumerations'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** The call that the user has accepted or placed. Leaving it does not end the call, and its end closes it. */
export const VideoScreen = observer(() => {
  const { model, navigateBack } = appProvider.application
  const calls = model.callServiceController
  const { hasCall, callIsProcessing, localStream, remoteStream } = calls
  const isVideo = calls.callType === CallType.Video
  const isFocused = useIsFocused()

  // The cleanup withdraws the report on unmount, and also before each new value, so the controller
  // never goes on believing that a closed screen is in view.
  useEffect(() => {
    calls.setVideoScreen(isFocused)
    return () => calls.setVideoScreen(false)
  }, [calls, isFocused])
  useEffect(() => {
    // Without the focus check, a call ending under another screen would make navigateBack act on
    // that one. The effect runs again when the focus returns, and closes this screen then.
    if (isFocused && !hasCall) navigateBack()
  }, [isFocused, hasCall, navigateBack])

  return (
    <Screen>
      <CallBackground picture={calls.opponentAvatar}>
        {isVideo && calls.isActiveCall && (
          <CallVideoViews
            localStream={localStream}
            remoteStream={remoteStream}
            isConnected={calls.callState === CallState.Established}
          />
        )}
        <ScreenHeader
          left={{ icon: 'back', color: Theme.bgColor, onPress: () => navigateBack() }}
          style={styles.header}
        />
        {(!isVideo || !calls.isActiveCall) && (
          <View style={styles.opponent}>
            <CallOpponent lines={[calls.callStatus, callIsProcessing ? strings('call.outgoing') : '']} />
          </View>
        )}
        <ToolBar />
      </CallBackground>
    </Screen>
  )
})

/**
 * The header is transparent so that the background or the video shows through. The opponent is
 * placed absolutely, so it takes no room from the tool bar.
 */
const styles = StyleSheet.create({
  header: { backgroundColor: 'transparent' },
  opponent: { position: 'absolute', top: Theme.aligned(104), start: 0, end: 0 },
})
