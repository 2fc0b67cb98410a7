import { useLayoutEffect, useMemo, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { pictureAddress } from '../utils/publicAddress'
import type { CachedPictureProps } from './CachedPicture'
import { useMissedPicture } from './useMissedPicture'

/** A browser keeps pictures by itself. */
export const CachedPicture = (props: CachedPictureProps) => {
  const { source, fit, label, style, blurRadius, isAwaited, onLoad, onError } = props
  const { uri } = source as { uri?: string }
  const address = useMemo(() => uri && pictureAddress(uri), [uri])
  const { isMissing, miss } = useMissedPicture(address, onError)
  const image = useRef<HTMLImageElement>(null)
  // A row that is used again must not show whom it has shown before, which a browser does until the next picture comes.
  // Another element would do, too, but takes lists longer.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is about a change of the address
  useLayoutEffect(() => {
    if (image.current) image.current.style.visibility = image.current.complete ? '' : 'hidden'
  }, [address])
  if (isMissing) return null
  return (
    <img
      ref={image}
      src={address}
      alt={label ?? ''}
      draggable={false}
      decoding={isAwaited ? 'sync' : 'async'}
      onLoad={({ currentTarget }) => {
        currentTarget.style.visibility = ''
        onLoad?.()
      }}
      onError={miss}
      style={{
        ...FILL,
        objectFit: fit,
        ...(blurRadius && { filter: `blur(${blurRadius}px)` }),
        ...(StyleSheet.flatten(style) as object),
      }}
    />
  )
}

export const loadAhead = (address: string): void => {
  new Image().src = pictureAddress(address)
}

const FILL = { display: 'block', width: '100%', height: '100%' }
