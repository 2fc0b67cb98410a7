import type { StyleProp, ViewStyle } from 'react-native'

export interface VideoProps {
  url: string
  /** Stands there until the first frame does. */
  poster: string
  playing: boolean
  muted: boolean
  loop: boolean
  /** Where it begins, in seconds. */
  startAt: number
  onReady: () => void
  /** Several times a second, while it plays. Nobody knows how long a video is that still comes: that is 0. */
  onProgress: (seconds: number, duration: number) => void
  /** Only a video that does not loop comes to its end. */
  onEnd: () => void
  /** Its last picture stays when it has ended, in place of the first one. */
  staysAtEnd?: boolean
  /** It cannot be had, or the device does not know its kind. */
  onError?: () => void
  style?: StyleProp<ViewStyle>
}
