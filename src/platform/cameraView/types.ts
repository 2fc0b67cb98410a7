import type { Ref } from 'react'
import type { Rationale, StyleProp, ViewStyle } from 'react-native'

export interface CameraHandle {
  /** Answers with the address of the film when the recording has ended. */
  record(): Promise<string | undefined>
  stop(): void
}

/** What an Android phone says before it asks for the camera and the microphone. */
export interface Rationales {
  camera: Rationale
  microphone: Rationale
}

export interface CameraViewProps {
  ref: Ref<CameraHandle>
  rationales: Rationales
  style?: StyleProp<ViewStyle>
}
