/*
 * Carries calls with the browser's own WebRTC and media interfaces. The stream from `openMedia`
 * stays the same object throughout a call: `switchCamera` swaps the track inside it and in the
 * sender.
 */
import type { CallDevice } from './types'

const closeMedia = (stream: MediaStream): void => {
  for (const track of stream.getTracks()) track.stop()
}

export const callDevice: CallDevice = {
  isPossible: typeof RTCPeerConnection !== 'undefined',
  newCallId: () => crypto.randomUUID(),
  connect: iceServers => new RTCPeerConnection({ iceServers }),
  openMedia: media => navigator.mediaDevices.getUserMedia({ audio: true, video: media === 'video' }),
  closeMedia,
  /** Sound without an element to play it is lost. Pictures have theirs in `StreamView`, and stay silent. */
  playVoice(stream) {
    const voice = document.createElement('audio')
    voice.autoplay = true
    voice.srcObject = stream
    document.body.append(voice)
    // The caller has to keep this function, as nothing else takes the element off the page.
    return () => {
      voice.srcObject = null
      voice.remove()
    }
  },
  async switchCamera(stream, peer) {
    const isOver = () => peer.signalingState === 'closed'
    const [current] = stream.getVideoTracks()
    const sender = peer.getSenders().find(({ track }) => track === current)
    if (!current || !sender) return
    const devices = await navigator.mediaDevices.enumerateDevices()
    const cameras = devices.filter(({ kind }) => kind === 'videoinput').map(({ deviceId }) => deviceId)
    // Goes round the list: with two cameras, index 1 leads to (1 + 1) % 2 = 0. An unknown camera
    // has index -1 and leads to the first.
    const next = cameras[(cameras.indexOf(current.getSettings().deviceId ?? '') + 1) % cameras.length]
    if (cameras.length < 2 || !next) return
    const other = await navigator.mediaDevices.getUserMedia({ video: { deviceId: { exact: next } } })
    const [track] = other.getVideoTracks()
    // The call may have ended while the camera was opening, and nobody else would turn this one
    // off.
    if (!track || isOver()) return closeMedia(other)
    // A picture that was switched off stays off.
    track.enabled = current.enabled
    await sender.replaceTrack(track)
    stream.removeTrack(current)
    stream.addTrack(track)
    current.stop()
    if (isOver()) track.stop()
  },
}
