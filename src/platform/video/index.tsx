/*
 * Shows a video through an expo-video player, with the poster above it until the first frame is
 * drawn. Props steer the player through effects, while its events go back out through the
 * callbacks. Start position, rewinding and the end are settled here, so the parent only says
 * whether it should play.
 */
import { useEventListener } from 'expo'
import { Image } from 'expo-image'
import { useVideoPlayer, VideoView } from 'expo-video'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { VideoProps } from './types'

/** In seconds. A phone that moves between networks should not stop every moment. */
const buffer = { preferredForwardBufferDuration: 20, minBufferForPlayback: 8 }

/** A video alone, whole within its box. */
export const Video = (props: VideoProps) => {
  const { url, poster, playing, muted, loop, startAt, staysAtEnd, style } = props
  const { onReady, onProgress, onEnd, onError } = props
  const [isDrawn, setDrawn] = useState(false)
  const player = useVideoPlayer(url, created => {
    created.bufferOptions = buffer
    // In seconds, so progress comes about four times a second.
    created.timeUpdateEventInterval = 0.25
    created.muted = muted
  })

  useEventListener(player, 'sourceLoad', () => {
    // The position waits for the source to load; a start at 0 needs no seek.
    if (startAt) player.currentTime = startAt
  })
  useEventListener(player, 'timeUpdate', ({ currentTime }) => {
    // A time update while paused, as after a seek, is not passed on as progress.
    if (player.playing) onProgress(currentTime, player.duration)
  })
  useEventListener(player, 'playToEnd', () => {
    if (player.loop) return
    // Rewinds before onEnd, so whatever the parent does there finds the player at the beginning
    // already.
    if (!staysAtEnd) player.currentTime = 0
    onEnd()
  })
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onError?.()
  })
  useEffect(() => {
    player.muted = muted
    player.loop = loop
  }, [player, muted, loop])
  useEffect(() => {
    if (playing) player.play()
    else player.pause()
  }, [player, playing])

  return (
    <View style={[styles.box, style]}>
      <VideoView
        player={player}
        nativeControls={false}
        fullscreenOptions={{ enable: false }}
        contentFit="contain"
        // Android's usual one knows neither rounded corners nor what lies above it.
        surfaceType="textureView"
        onFirstFrameRender={() => {
          // Removes the poster only now, when there is a picture to take its place.
          setDrawn(true)
          onReady()
        }}
        style={StyleSheet.absoluteFill}
      />
      {!isDrawn && poster !== '' && (
        <Image source={{ uri: poster }} contentFit="contain" style={StyleSheet.absoluteFill} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ box: { width: '100%', height: '100%' } })
