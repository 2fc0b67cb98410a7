/*
 * Writes the session descriptions of played devices: an offer from scratch, or an answer made from
 * the caller's offer. Both take random credentials from nobody, so they have the form of real ones
 * but lead to no device.
 */
import { randomBytes } from 'node:crypto'

/**
 * Gives 32 bytes, the length of a SHA-256 digest, as pairs of hex digits; padding keeps byte 10 as
 * "0a".
 */
const fingerprint = (): string =>
  [...randomBytes(32)].map(byte => byte.toString(16).padStart(2, '0')).join(':')

/** Who speaks, for a device that does not exist: nobody ever reaches it. */
const nobody = (setup: string): [name: string, value: string][] => [
  ['ice-ufrag', randomBytes(4).toString('hex')],
  ['ice-pwd', randomBytes(16).toString('hex')],
  ['fingerprint', `sha-256 ${fingerprint().toUpperCase()}`],
  ['setup', setup],
]

const lines = (...parts: string[]): string => `${parts.join('\r\n')}\r\n`

/**
 * The number before the space is the payload type, which the m= line repeats alone.
 */
const codecs = { audio: '111 opus/48000/2', video: '96 VP8/90000' }

/** What a caller without a device offers. */
export const offerOf = (media: 'audio' | 'video'): string => {
  const kinds = media === 'video' ? (['audio', 'video'] as const) : (['audio'] as const)
  // Made once, because the bundled audio and video share one transport.
  const identity = nobody('actpass').map(([name, value]) => `a=${name}:${value}`)
  return lines(
    'v=0',
    'o=- 1 1 IN IP4 127.0.0.1',
    's=-',
    't=0 0',
    `a=group:BUNDLE ${kinds.join(' ')}`,
    ...kinds.flatMap(kind => [
      `m=${kind} 9 UDP/TLS/RTP/SAVPF ${codecs[kind].split(' ')[0]}`,
      'c=IN IP4 0.0.0.0',
      ...identity,
      `a=mid:${kind}`,
      'a=sendrecv',
      `a=msid:party ${kind}`,
      'a=rtcp-mux',
      `a=rtpmap:${codecs[kind]}`,
    ]),
  )
}

/** Takes everything that is offered. */
export const answerTo = (offer: string): string => {
  // An offer says "actpass" and leaves the choice to the answer, which takes "active".
  const identity = new Map(nobody('active'))
  const kept = offer
    .split(/\r?\n/)
    .filter(line => line && !/^a=(ssrc|candidate|end-of-candidates)/.test(line))
  return lines(
    ...kept.map(line => {
      // "a=setup:actpass" becomes "a=setup:active", while "a=mid:audio" has no replacement and
      // stays as offered.
      const name = line.match(/^a=([\w-]+):/)?.[1] ?? ''
      const own = identity.get(name)
      return own ? `a=${name}:${own}` : line
    }),
  )
}
