/*
 * Lays out the buttons of a running call in a row above the bottom edge. Each reads its state from
 * the shared call controller and, when pressed, asks the controller for the opposite; nothing is
 * kept here, so the row changes once the controller does. An audio call has no video button, and
 * the other three share the width.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { useSnackAbove } from '../../elements/snackPlace'
import { CallType, SpeakerOutput } from '../../models/enumerations'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { ACTION_HEIGHT, CallAction } from './CallAction'

/**
 * With the height of an action added, 40 and 84 make the 124 that the snack bar is kept above,
 * before scaling.
 */
const BOTTOM = Theme.aligned(40)

/** What one can do during a call. */
export const ToolBar = observer(() => {
  const calls = appProvider.application.model.callServiceController
  // The flags say muted and the video switch says on, so it is turned round: muted video shows as
  // off, and a press sends false. The microphone is no switch; its label names what a press will
  // do.
  const { videoIsMuted, audioIsMuted, speakerOutput } = calls
  useSnackAbove(BOTTOM + ACTION_HEIGHT)
  // Any other output counts as off, and a press then asks for the loud one.
  const isLoud = speakerOutput === SpeakerOutput.Loud
  return (
    <View style={styles.row}>
      {calls.callType !== CallType.Audio && (
        <CallAction
          icon={videoIsMuted ? 'videocam_disabled' : 'videocam_enabled'}
          label={strings('video.on')}
          isOn={!videoIsMuted}
          onPress={() => calls.setVideoMuteState(!videoIsMuted)}
        />
      )}
      <CallAction
        icon="sound_enabled"
        label={strings('common.dynamic')}
        isOn={isLoud}
        onPress={() => calls.setSpeakerOutput(isLoud ? SpeakerOutput.Ear : SpeakerOutput.Loud)}
      />
      <CallAction
        icon={audioIsMuted ? 'mic_disabled' : 'mic_enabled'}
        label={strings(audioIsMuted ? 'sound.on' : 'sound.off')}
        isHighlighted={audioIsMuted}
        onPress={() => calls.setAudioMuteState(!audioIsMuted)}
      />
      <CallAction
        icon="end_call"
        label={strings('common.end')}
        color={Theme.darkRed}
        onPress={() => calls.stopCall()}
      />
    </View>
  )
})

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    start: Theme.space8,
    end: Theme.space8,
    bottom: BOTTOM,
    flexDirection: 'row',
    alignItems: 'flex-start',
  },
})
