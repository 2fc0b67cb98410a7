/*
 * Settles the permissions first and mounts the preview once the asking has ended, whatever the
 * answers were. Until then a plain view of the same style holds the place, and record gives
 * undefined because the preview's ref is still null.
 */
import { CameraView as Preview } from 'expo-camera'
import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { askForCamera } from './askForCamera'
import type { CameraViewProps } from './types'

/** What the front camera sees. */
export const CameraView = ({ ref, rationales, style }: CameraViewProps) => {
  const preview = useRef<Preview>(null)
  const [isAsked, setAsked] = useState(false)
  // A new rationales object, even with equal texts, asks again.
  useEffect(() => void askForCamera(rationales).finally(() => setAsked(true)), [rationales])
  useImperativeHandle(ref, () => ({
    record: async () => (await preview.current?.recordAsync())?.uri,
    stop: () => preview.current?.stopRecording(),
  }))
  if (!isAsked) return <View style={style} />
  return <Preview ref={preview} mode="video" facing="front" flash="off" style={style} />
}
