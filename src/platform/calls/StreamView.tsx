import { StyleSheet } from 'react-native'
import { type MediaStream as NativeStream, RTCView } from 'react-native-webrtc'

export interface StreamViewProps {
  stream: MediaStream
  /** Nobody wants to hear themselves. */
  isOwn?: boolean
}

/** The picture of a stream, as in a mirror. It fills its box. The sound needs no view. */
export const StreamView = ({ stream, isOwn = false }: StreamViewProps) => (
  <RTCView
    streamURL={(stream as unknown as NativeStream).toURL()}
    mirror
    objectFit="cover"
    // Android lays pictures below everything else, where the user's own has to cover the other.
    zOrder={isOwn ? 1 : 0}
    style={StyleSheet.absoluteFill}
  />
)
