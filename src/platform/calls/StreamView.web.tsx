import { useEffect, useRef } from 'react'
import type { StreamViewProps } from './StreamView'

/** The picture and the sound of a stream, as in a mirror. It fills its box. */
export const StreamView = ({ stream, isOwn = false }: StreamViewProps) => {
  const video = useRef<HTMLVideoElement>(null)
  useEffect(() => {
    if (video.current) video.current.srcObject = stream
  }, [stream])
  return <video ref={video} autoPlay playsInline muted={isOwn} style={FILL} />
}

const FILL = {
  display: 'block',
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  transform: 'scaleX(-1)',
} as const
