/*
 * Directs the sound of a call through the optional native module `CallAudio`. Where the module is
 * absent, `native` is null and its calls do nothing. The dialing sound is the module's tone on
 * Android and comes from `createSound` elsewhere.
 */
import { requireOptionalNativeModule } from 'expo'
import { Platform } from 'react-native'
import { createSound } from '../sounds'
import type { Sound } from '../sounds/types'
import type { CallAudio } from './types'

interface Native extends Omit<CallAudio, 'dialing'> {
  /** Only on Android. */
  startTone(): void
  stopTone(): void
}

const native = requireOptionalNativeModule<Native>('CallAudio')

/** Android plays every file like music, from the loudspeaker. */
const tone: Sound = { play: () => native?.startTone(), stop: () => native?.stopTone() }

export const callAudio: CallAudio = {
  start: media => native?.start(media),
  stop: () => native?.stop(),
  setLoudspeaker: isLoud => native?.setLoudspeaker(isLoud),
  dialing: Platform.OS === 'android' ? tone : createSound('dialing', true),
}
