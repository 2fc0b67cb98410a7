/*
 * Shows the block at the bottom of a screen, pushed there by an empty stretching view, once
 * enabled and once disabled.
 */
import { View } from 'react-native'
import type { Samples } from '../dev/samples'
import { ImagePickerBlock } from './ImagePickerBlock'
import { Screen } from './Screen'

const foot = (disabled: boolean) => () => (
  <Screen safearea>
    <View style={{ flex: 1 }} />
    <ImagePickerBlock onChooseMedia={() => {}} disabled={disabled} />
  </Screen>
)

export const samples: Samples = { ImagePickerBlock: { full: foot(false), loading: foot(true) } }
