import { Image } from 'expo-image'
import { useMemo } from 'react'
import type { ImageRequireSource, ImageStyle, StyleProp } from 'react-native'
import { pictureAddress } from '../utils/publicAddress'
import { useMissedPicture } from './useMissedPicture'

export type PictureSource = { uri?: string } | ImageRequireSource

export interface CachedPictureProps {
  source: PictureSource
  fit: 'cover' | 'contain' | 'fill' | 'none'
  label?: string
  style?: StyleProp<ImageStyle>
  /** In points. */
  blurRadius?: number
  /** No frame shows its place without it: a browser would draw it a little later, which keeps lists smooth. */
  isAwaited?: boolean
  /** May come after `onError`, once there is a network. */
  onLoad?: () => void
  onError?: () => void
}

/** A picture alone, which fills its box. */
export const CachedPicture = (props: CachedPictureProps) => {
  const { source, fit, label, style, isAwaited, onError, ...rest } = props
  const written = typeof source === 'object' ? source.uri : undefined
  const uri = useMemo(() => written && pictureAddress(written), [written])
  const { isMissing, miss } = useMissedPicture(uri, onError)
  if (isMissing) return null
  return (
    <Image
      source={typeof source === 'object' ? { ...source, uri } : source}
      // A row that is used again must not show whom it has shown before.
      recyclingKey={written}
      contentFit={fit}
      accessibilityLabel={label}
      style={[FILL, style]}
      onError={miss}
      {...rest}
    />
  )
}

/** Loads a picture that is about to be shown. */
export const loadAhead = (address: string): void => void Image.prefetch(pictureAddress(address))

const FILL = { width: '100%', height: '100%' } as const
