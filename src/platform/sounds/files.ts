/** By the names that `core/config` gives them. */
export const soundFiles = {
  'assets/sounds/calling': () => require('../../../assets/sounds/calling.wav'),
  'assets/sounds/dialing': () => require('../../../assets/sounds/dialing.wav'),
  'assets/sounds/end_call': () => require('../../../assets/sounds/end_call.wav'),
} satisfies Record<string, () => number | { uri: string }>
export type SoundName = keyof typeof soundFiles
