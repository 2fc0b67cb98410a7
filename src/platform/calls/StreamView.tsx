import { StyleSheet } from 'react-native'
import { type MediaStream as NativeStream, RTCView } from 'react-native-webrtc'

export interface StreamViewProps {
  stream: MediaStream
  /** The user's own picture lies on top of the other. */
  isOwn?: boolean
}

/** The picture of a stream, as in a mirror. It fills its box. The sound needs no view. */
export const StreamView = ({ stream, isOwn = false }: StreamViewProps) => (
  <RTCView
    streamURL={(stream as unknown as NativeStream).toURL()}
    mirror
    objectFit="cover"
    // Android lays pictures below everything else.
    zOrder={isOwn ? 1 : 0}
    style={StyleSheet.absoluteFill}
  />
)
