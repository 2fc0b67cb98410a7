/*
 * Fills the screen with a camera view and starts recording at a press. The recording ends through
 * a promise: record waits for the address of the film, while stop ends it and leaves the screen
 * without waiting. isOpen links the two, so that a result which comes after leaving is dropped. If
 * the film arrives while the screen is open, its address is shown in place of the camera.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Touchable } from '../../elements/Touchable'
import { CameraView } from '../../platform/cameraView'
import type { CameraHandle } from '../../platform/cameraView/types'
import { strings } from '../../translations'
import { followedBy } from '../../translations/withMark'
import { Theme } from '../../utils/theme'

const rationale = (title: string, message: string) => ({
  title: strings(title),
  message: strings(message),
  buttonPositive: strings('common.ok'),
  buttonNegative: strings('common.cancel'),
})

/**
 * A function and not a constant, so that the texts are translated when the screen opens and not
 * when the module loads.
 */
const readRationales = () => ({
  camera: rationale('camera.permission', 'camera.info'),
  microphone: rationale('mic.permission', 'mic.info'),
})

/** Records a film with the front camera. */
export const CaptureVideoScreen = () => {
  const { logger, navigateBack } = appProvider.application
  const camera = useRef<CameraHandle>(null)
  const isOpen = useRef(true)
  // The function itself is passed, so React calls it once and the camera view gets the same object
  // at each render.
  const [rationales] = useState(readRationales)
  const [recording, setRecording] = useState(false)
  const [videoUri, setVideoUri] = useState<string>()
  // The flag is set again here as well as at its creation, because React may clean up an effect
  // and run it anew on the same ref, as strict mode does in development.
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])

  const record = async () => {
    setVideoUri(undefined)
    setRecording(true)
    logger.log('recording')
    // This waits for the whole recording, not just its start. Without a mounted camera the result
    // is undefined, and the next line ends the matter.
    const uri = await camera.current?.record().catch(logger.error)
    // After stop the screen is usually gone by the time the address arrives, so it is not put into
    // state.
    if (!uri || !isOpen.current) return
    logger.log('recorded')
    setVideoUri(uri)
  }
  const stop = () => {
    setRecording(false)
    // Called before going back, while the camera view is still mounted and the ref still points to
    // it.
    camera.current?.stop()
    navigateBack()
  }
  // The two buttons have different keys, so React mounts a new one on the change instead of
  // turning the pressed button into the other.
  return (
    <View style={styles.screen}>
      {videoUri === undefined ? (
        <CameraView ref={camera} rationales={rationales} style={StyleSheet.absoluteFill} />
      ) : (
        <AppText color={Theme.bgColor} style={styles.result}>
          {followedBy(strings('video.recorded'), videoUri)}
        </AppText>
      )}
      <View style={styles.row}>
        {recording ? (
          <Touchable key="stop" onPress={stop} style={styles.button}>
            <AppText>{strings('common.end')}</AppText>
          </Touchable>
        ) : (
          <Touchable key="record" onPress={() => void record()} style={styles.button}>
            <AppText>{strings('common.video.record')}</AppText>
          </Touchable>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Theme.bgBlackColor },
  result: { marginTop: Theme.aligned(52), padding: Theme.space16 },
  row: { position: 'absolute', bottom: 15, start: 0, end: 0, alignItems: 'center' },
  button: { padding: 20, borderRadius: 4, backgroundColor: '#FFF' },
})
