import { sendDeviceEvent } from './engine'
import { onAndroid } from './host'
import { shownViews } from './views'

type Kind = 'audio' | 'video'

/** By their tracks. */
const on = new Map<string, string>()
let last = 0
const newId = (name: string): string => `${name}${++last}`

const trackOf = (kind: Kind, remote: boolean) => ({
  id: newId(kind),
  kind,
  remote,
  enabled: true,
  readyState: 'live',
  settings: {},
})

const parameters = { codecs: [], headerExtensions: [], rtcp: {}, encodings: [] }
const receivers = new Map<number, string[]>()

const described = (type: string) => ({ sdpInfo: { type, sdp: `v=0\r\ns=${type}\r\n` }, transceiversInfo: [] })

/** What the calls' library speaks to. The other side is there as soon as its description is. */
export const mediaEngine = {
  // Android has one way of asking for everything.
  ...(!onAndroid && { requestPermission: async () => true }),
  getUserMedia: (
    wanted: Partial<Record<Kind, object>>,
    found: (stream: string, tracks: object[]) => void,
  ) => {
    const kinds = (['audio', 'video'] as const).filter(kind => wanted[kind])
    const tracks = kinds.map(kind => trackOf(kind, false))
    for (const { id, kind } of tracks) on.set(id, kind === 'audio' ? 'microphone' : 'front camera')
    found(newId('own'), tracks)
  },
  mediaStreamTrackApplyConstraints: async (id: string, { facingMode }: { facingMode: string }) => {
    on.set(id, facingMode === 'user' ? 'front camera' : 'back camera')
    return { facingMode }
  },
  mediaStreamTrackRelease: (id: string) => void on.delete(id),
  peerConnectionInit: (_configuration: object, peer: number) => {
    receivers.set(peer, [])
    return true
  },
  peerConnectionAddTrack: (peer: number, track: string) => {
    const sender = { id: newId('sender'), rtpParameters: parameters }
    const receiver = {
      id: newId('receiver'),
      rtpParameters: parameters,
      track: trackOf(track.startsWith('video') ? 'video' : 'audio', true),
    }
    receivers.get(peer)?.push(receiver.id)
    return { transceiverOrder: last, sender, transceiver: { direction: 'sendrecv', sender, receiver } }
  },
  peerConnectionSetLocalDescription: async () => described('answer'),
  peerConnectionSetRemoteDescription: async (peer: number, { type }: { type: string }) => {
    const streams = [{ streamId: 'theirs', streamReactTag: 'theirs' }]
    for (const id of receivers.get(peer) ?? [])
      sendDeviceEvent('peerConnectionOnTrack', { pcId: peer, streams, receiver: { id }, transceiver: {} })
    return described(type)
  },
}

/** Android takes them from whoever is not in front. */
export const takeMedia = (): void => on.clear()

/** The microphones and cameras that are on. */
export const mediaThatIsOn = (): string => [...on.values()].join()

/** How many pictures of a call are on the screen. */
export const pictures = (): number => shownViews('RTCVideoView').length
