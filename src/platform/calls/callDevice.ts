import { uuid } from 'expo'
import { mediaDevices, type MediaStream as NativeStream, RTCPeerConnection } from 'react-native-webrtc'
import type { CallDevice } from './types'

/** The library is the browsers' interface over again, under types of its own. */
const nativeOf = (stream: MediaStream) => stream as unknown as NativeStream

const closeMedia = (stream: MediaStream): void => {
  for (const track of stream.getTracks()) track.stop()
  nativeOf(stream).release()
}

/** The library wakes the phone's media engine when it is loaded, so nothing here touches it before there is a call. */
export const callDevice: CallDevice = {
  isPossible: true,
  newCallId: () => uuid.v4(),
  connect: iceServers => new RTCPeerConnection({ iceServers }) as unknown as globalThis.RTCPeerConnection,
  async openMedia(media) {
    const isVideo = media === 'video'
    const found: unknown = await mediaDevices.getUserMedia({ audio: true, video: isVideo })
    const stream = found as MediaStream
    // Where the user allows one of the two, the library goes on with that.
    if (stream.getAudioTracks().length && (!isVideo || stream.getVideoTracks().length)) return stream
    closeMedia(stream)
    throw new Error('Microphone or camera is missing')
  },
  closeMedia,
  /** The media engine plays whatever arrives. */
  playVoice: () => () => {},
  /** Phones lend one camera at a time: the track stays, and changes to the other side of the phone. */
  async switchCamera(stream) {
    const [track] = stream.getVideoTracks()
    const isFront = track?.getSettings().facingMode !== 'environment'
    await track?.applyConstraints({ facingMode: isFront ? 'environment' : 'user' })
  },
}
