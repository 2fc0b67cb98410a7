import { requireOptionalNativeModule } from 'expo'
import type { CallAudio } from './types'

const native = requireOptionalNativeModule<CallAudio>('CallAudio')

export const callAudio: CallAudio = {
  start: media => native?.start(media),
  stop: () => native?.stop(),
  setLoudspeaker: isLoud => native?.setLoudspeaker(isLoud),
}
