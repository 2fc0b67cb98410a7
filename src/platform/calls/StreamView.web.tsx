import { useEffect, useRef } from 'react'
import type { StreamViewProps } from './StreamView'

/** The picture and the sound of a stream. It fills its box, and people see themselves as in a mirror. */
export const StreamView = ({ stream, isOwn = false }: StreamViewProps) => {
  const video = useRef<HTMLVideoElement>(null)
  useEffect(() => {
    if (video.current) video.current.srcObject = stream
  }, [stream])
  return (
    <video
      ref={video}
      autoPlay
      playsInline
      muted={isOwn}
      style={{ ...FILL, ...(isOwn && { transform: 'scaleX(-1)' }) }}
    />
  )
}

const FILL = { display: 'block', width: '100%', height: '100%', objectFit: 'cover' } as const
