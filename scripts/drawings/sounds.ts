import { mkdirSync, writeFileSync } from 'node:fs'

const RATE = 22050

/** Start in seconds, pitch as a MIDI number, loudness from 0 to 1. */
type Note = readonly [start: number, pitch: number, loudness: number]
type Voice = (seconds: number, frequency: number) => number

const tone = (seconds: number, frequency: number): number => Math.sin(2 * Math.PI * frequency * seconds)

/** A wooden bar: a quick click of overtones, then a soft hum. */
const marimba: Voice = (t, f) =>
  Math.min(t / 0.004, 1) *
  (tone(t, f) * Math.exp(-5 * t) +
    0.28 * tone(t, f * 3.93) * Math.exp(-18 * t) +
    0.08 * tone(t, f * 9.2) * Math.exp(-45 * t))

/** A held note of one second with rounded edges, as a line that rings. */
const line: Voice = (t, f) => {
  const edge = Math.min(t / 0.06, (1.1 - t) / 0.18, 1)
  return edge > 0 ? edge ** 2 * (3 - 2 * edge) * (tone(t, f) + 0.12 * tone(t, f * 2)) : 0
}

interface Sound {
  seconds: number
  voice: Voice
  loops: boolean
  notes: Note[]
}

const sounds: Record<string, Sound> = {
  dialing: {
    seconds: 3.2,
    voice: line,
    loops: true,
    notes: [
      [0, 69, 0.5],
      [0, 73, 0.35],
    ],
  },
  calling: {
    seconds: 3.2,
    voice: marimba,
    loops: true,
    notes: [
      [0, 57, 0.5],
      [0, 76, 0.7],
      [0.15, 81, 0.75],
      [0.3, 85, 0.8],
      [0.5, 88, 0.9],
      [0.75, 85, 0.6],
      [1.05, 62, 0.5],
      [1.05, 78, 0.7],
      [1.2, 81, 0.75],
      [1.35, 86, 0.8],
      [1.55, 90, 0.9],
      [1.8, 86, 0.6],
      [2.1, 85, 0.5],
    ],
  },
  end_call: {
    seconds: 0.7,
    voice: marimba,
    loops: false,
    notes: [
      [0, 76, 0.8],
      [0.14, 69, 0.8],
    ],
  },
}

const wave = (samples: Float64Array): Buffer => {
  const file = Buffer.alloc(44 + samples.length * 2)
  file.write('RIFF', 0)
  file.writeUInt32LE(36 + samples.length * 2, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(RATE, 24)
  file.writeUInt32LE(RATE * 2, 28)
  file.writeUInt16LE(2, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(samples.length * 2, 40)
  samples.forEach((sample, at) => {
    file.writeInt16LE(Math.round(sample * 32767), 44 + at * 2)
  })
  return file
}

/** The sound as a WAVE file. */
const play = ({ seconds, voice, loops, notes }: Sound): Buffer => {
  const length = Math.round(seconds * RATE)
  const samples = new Float64Array(length)
  for (const [start, pitch, loudness] of notes) {
    const frequency = 440 * 2 ** ((pitch - 69) / 12)
    const first = Math.round(start * RATE)
    // What rings on past the end of a loop is heard at its beginning.
    for (let at = 0; at < (loops ? length : length - first); at++) {
      const index = (first + at) % length
      samples[index] = (samples[index] ?? 0) + loudness * voice(at / RATE, frequency)
    }
  }
  const peak = samples.reduce((highest, sample) => Math.max(highest, Math.abs(sample)), 0)
  const fade = loops ? 0 : 0.05 * RATE
  return wave(
    samples.map((sample, at) => (sample / peak) * 0.7 * (fade ? Math.min((length - at) / fade, 1) : 1)),
  )
}

/** A tune of evenly spaced notes that can be repeated without a gap. */
export const playTune = (pitches: readonly number[], seconds: number): Buffer =>
  play({
    seconds,
    voice: marimba,
    loops: true,
    notes: pitches.map((pitch, index) => [(index * seconds) / pitches.length, pitch, index % 4 ? 0.5 : 0.8]),
  })

export const makeSounds = (): void => {
  mkdirSync('assets/sounds', { recursive: true })
  for (const [name, sound] of Object.entries(sounds)) writeFileSync(`assets/sounds/${name}.wav`, play(sound))
}
