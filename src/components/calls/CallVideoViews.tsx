/*
 * Layers the two video streams of a call. Later children lie above earlier ones: first the remote
 * picture, then the spinner, then the small frame with the user's own picture and the button that
 * switches the camera. Streams come in as props, while the switch goes straight to the shared call
 * controller.
 */
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { Icon } from '../../elements/Icon'
import { Spinner } from '../../elements/Spinner'
import { hitSlopAround, Touchable } from '../../elements/Touchable'
import { StreamView } from '../../platform/calls/StreamView'
import { strings } from '../../translations'
import { withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/**
 * Either stream may be missing, and its view is then left out. The spinner goes away only when
 * there is a remote stream and isConnected is true: with a stream but no connection it turns above
 * the picture, and without a stream it stands on the black background.
 */
interface CallVideoViewsProps {
  localStream?: MediaStream
  remoteStream?: MediaStream
  /** Otherwise no picture has come yet, or the last one stands still. */
  isConnected: boolean
}

/** The other side all over the screen, and the user in a corner of it. */
export const CallVideoViews = ({ localStream, remoteStream, isConnected }: CallVideoViewsProps) => (
  <View style={styles.area}>
    {remoteStream && <StreamView stream={remoteStream} />}
    {!(remoteStream && isConnected) && (
      <View style={styles.waiting}>
        <Spinner size="small" color={Theme.bgColor} />
      </View>
    )}
    {localStream && (
      <View style={styles.frame}>
        <View style={styles.own}>
          <StreamView stream={localStream} isOwn />
        </View>
        <Touchable
          aria-label={strings('camera.switch')}
          hitSlop={hitSlopAround(aligned(20))}
          onPress={() => appProvider.application.model.callServiceController.switchCamera()}
          style={styles.turn}
        >
          <Icon name="reverse_camera" size={aligned(14)} color={Theme.bgColor} />
        </Touchable>
      </View>
    )}
  </View>
)

/**
 * The frame carries the shadow and the view inside it clips the video to the same radius of 12.
 * Both on one view would not do, as clipping can cut off the shadow as well. The camera button
 * lies beside the clipped view, inside the frame, and is only 20 wide, hence its hit slop.
 */
const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, backgroundColor: Theme.bgBlackColor },
  waiting: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  frame: withShadow({
    position: 'absolute',
    end: aligned(10),
    bottom: aligned(157),
    width: aligned(100),
    height: aligned(140),
    borderRadius: aligned(12),
    backgroundColor: Theme.bgBlackColor,
  }),
  own: { flex: 1, borderRadius: aligned(12), overflow: 'hidden' },
  turn: {
    position: 'absolute',
    top: aligned(8),
    end: aligned(5),
    width: aligned(20),
    height: aligned(20),
    borderRadius: aligned(10),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
})
