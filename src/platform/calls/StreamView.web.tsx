import { useEffect, useRef } from 'react'
import type { StreamViewProps } from './StreamView'

/** The picture of a stream, as in a mirror. It fills its box. */
export const StreamView = ({ stream }: StreamViewProps) => {
  const video = useRef<HTMLVideoElement>(null)
  useEffect(() => {
    if (video.current) video.current.srcObject = stream
  }, [stream])
  return <video ref={video} autoPlay playsInline muted style={FILL} />
}

const FILL = {
  display: 'block',
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  transform: 'scaleX(-1)',
} as const
