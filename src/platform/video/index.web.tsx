/*
 * Shows a video in the browser's own video element, which handles poster, sound and looping by its
 * attributes. Playing has no such attribute, so an effect starts and pauses it. An endless or
 * unknown duration is passed on as 0.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import type { VideoProps } from './types'

/** A video alone, whole within its box. */
export const Video = (props: VideoProps) => {
  const { url, poster, playing, muted, loop, startAt, staysAtEnd, style } = props
  const { onReady, onProgress, onEnd, onError } = props
  const video = useRef<HTMLVideoElement>(null)

  useEffect(() => {
    // Whoever pauses before it has begun, or has not touched the page yet, makes the browser refuse.
    if (playing) video.current?.play().catch(() => {})
    else video.current?.pause()
  }, [playing])

  return (
    <video
      ref={video}
      src={url}
      poster={poster || undefined}
      muted={muted}
      loop={loop}
      playsInline
      preload="auto"
      onLoadedMetadata={({ currentTarget }) => {
        // Once the metadata is there the length is known, and the position can be set before the
        // first picture is reported.
        if (startAt) currentTarget.currentTime = startAt
      }}
      onLoadedData={onReady}
      onTimeUpdate={({ currentTarget: { currentTime, duration } }) =>
        onProgress(currentTime, Number.isFinite(duration) ? duration : 0)
      }
      onEnded={({ currentTarget }) => {
        if (!staysAtEnd) currentTarget.currentTime = 0
        onEnd()
      }}
      onError={onError}
      style={{ ...FILL, ...(StyleSheet.flatten(style) as object) }}
    />
  )
}

/**
 * Spread first at the element, so the caller's style wins over these values.
 */
const FILL = { display: 'block', width: '100%', height: '100%', objectFit: 'contain' } as const
