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
  /** Several times a second, while it plays. */
  onProgress: (seconds: number) => void
  /** Only a video that does not loop comes to its end. */
  onEnd: () => void
  style?: StyleProp<ViewStyle>
}
