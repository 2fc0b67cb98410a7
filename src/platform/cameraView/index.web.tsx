/*
 * Opens the front camera and microphone once on mounting, shows the stream in a video element and
 * records from that same element's stream. The handle's record and stop meet in the recorder ref.
 */
import { useEffect, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import type { CameraViewProps } from './types'

/** Nothing, when the user refuses or there is no camera. */
const openCamera = async (): Promise<MediaStream | undefined> =>
  navigator.mediaDevices.getUserMedia({ video: { facingMode: 'user' }, audio: true }).catch(() => undefined)

/** What the front camera sees. */
export const CameraView = ({ ref, style }: CameraViewProps) => {
  const screen = useRef<HTMLVideoElement>(null)
  const recorder = useRef<MediaRecorder>(undefined)
  useEffect(() => {
    const opening = openCamera()
    void opening.then(media => {
      if (media && screen.current) screen.current.srcObject = media
    })
    // Waits for the same promise as above, so a camera that is granted only after unmounting is
    // switched off too.
    return () => void opening.then(media => media?.getTracks().forEach(track => void track.stop()))
  }, [])
  useImperativeHandle(ref, () => ({
    record: () =>
      new Promise(done => {
        const recording = new MediaRecorder(screen.current?.srcObject as MediaStream)
        // Started without a time slice, the recorder delivers its data in one piece after stop,
        // and only then does record resolve.
        recording.ondataavailable = ({ data }) => done(URL.createObjectURL(data))
        recording.start()
        recorder.current = recording
      }),
    stop() {
      if (recorder.current?.state === 'recording') recorder.current.stop()
    },
  }))
  return (
    <View style={style}>
      <video ref={screen} autoPlay muted playsInline style={mirrored} />
    </View>
  )
}

/**
 * Flips only what is shown; the recording takes the stream unflipped.
 */
const mirrored = { width: '100%', height: '100%', objectFit: 'cover', transform: 'scaleX(-1)' } as const
