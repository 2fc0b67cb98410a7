/** A browser finds a sound by its address, and a phone by its number. */
export const soundFiles = {
  calling: () => require('../../../assets/sounds/calling.wav'),
  dialing: () => require('../../../assets/sounds/dialing.wav'),
  end_call: () => require('../../../assets/sounds/end_call.wav'),
} satisfies Record<string, () => string | number>
export type SoundName = keyof typeof soundFiles
