import { View } from 'react-native'

export interface StreamViewProps {
  stream: MediaStream
  /** Nobody wants to hear themselves. */
  isOwn?: boolean
}

/** No call gets so far as to have a stream where the device does not know WebRTC. */
export const StreamView = (_props: StreamViewProps) => <View />
