import { childOf, type Element, element } from './xml.ts'

const types = [
  'call',
  'accept',
  'reject',
  'hangUp',
  'iceCandidates',
  'iceRestart',
  'iceRestartAccept',
] as const

/** What two people's devices tell each other about a call, by way of the calls service. */
export interface Signal {
  type: (typeof types)[number]
  callId: string
  media: 'audio' | 'video'
  callerId: number
  opponentId: number
  /** The caller's name, or that somebody is busy. */
  info?: { initiatorName?: string; already_on_call?: string }
  /** Offers the media, or takes the offer. */
  sdp?: string
  /** Where this device can be reached. */
  candidates?: { candidate: string; sdpMid: string; sdpMLineIndex: string }[]
}

const record = (name: string, fields: Record<string, string>): Element =>
  element(
    name,
    {},
    Object.entries(fields).map(([key, value]) => element(key, {}, value)),
  )

const fieldsOf = (parent?: Element): Record<string, string> =>
  Object.fromEntries(parent?.children.map(({ name, text }) => [name, text]) ?? [])

export const writeSignal = (to: string, signal: Signal): Element => {
  const { type, callId, media, callerId, opponentId, info, sdp, candidates } = signal
  const fields = {
    moduleIdentifier: 'WebRTCVideoChat',
    signalType: type,
    sessionID: callId,
    callType: media === 'video' ? '1' : '2',
    callerID: String(callerId),
    ...(sdp && { sdp }),
  }
  return element('message', { type: 'headline', id: `${callId}-${type}`, to, xmlns: 'jabber:client' }, [
    element('extraParams', { xmlns: 'jabber:client' }, [
      ...record('', fields).children,
      record('opponentsIDs', { opponentID: String(opponentId) }),
      record('userInfo', info ?? {}),
      ...(candidates
        ? [
            element(
              'iceCandidates',
              {},
              candidates.map(candidate => record('iceCandidate', candidate)),
            ),
          ]
        : []),
    ]),
  ])
}

/** Nothing for any other message. */
export const readSignal = (message: Element): Signal | undefined => {
  const content = childOf(message, 'extraParams')
  const { moduleIdentifier, signalType, sessionID, callType, callerID, sdp } = fieldsOf(content)
  const type = types.find(known => known === signalType)
  if (moduleIdentifier !== 'WebRTCVideoChat' || !sessionID || !type) return undefined
  return {
    type,
    callId: sessionID,
    media: callType === '1' ? 'video' : 'audio',
    callerId: Number(callerID),
    opponentId: Number(fieldsOf(childOf(content, 'opponentsIDs')).opponentID),
    info: fieldsOf(childOf(content, 'userInfo')),
    sdp,
    candidates: childOf(content, 'iceCandidates')?.children.map(
      candidate => fieldsOf(candidate) as NonNullable<Signal['candidates']>[number],
    ),
  }
}

/** The address of a user on the line, and the user of an address. */
export const addressOf = (userId: number, appId: number, host: string): string => `${userId}-${appId}@${host}`
export const userOf = (address = ''): number => Number.parseInt(address, 10)
