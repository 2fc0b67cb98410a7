export const soundFiles = {
  calling: () => require('../../../assets/sounds/calling.wav'),
  dialing: () => require('../../../assets/sounds/dialing.wav'),
  end_call: () => require('../../../assets/sounds/end_call.wav'),
} satisfies Record<string, () => number | { uri: string }>
export type SoundName = keyof typeof soundFiles
