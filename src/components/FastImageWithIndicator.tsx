/*
 * Shows a picture in a box with a spinner while it loads and an icon when it is missing or fails.
 * The exported component keys the inner one by its source, so another address mounts a fresh
 * Picture whose state starts over, while a new object with the same uri keeps the current state.
 */
import { Image, type ImageContentFit, type ImageProps, type ImageStyle } from 'expo-image'
import { useState } from 'react'
import {
  ActivityIndicator,
  type ActivityIndicatorProps,
  type ImageRequireSource,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { Theme } from '../utils/theme'
import { Icon } from './Icon'

/**
 * Translates the resize modes of React Native into those of expo-image. With satisfies the exact
 * keys are kept, so resizeMode accepts these four and no others.
 */
const fits = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'none' } satisfies Record<
  string,
  ImageContentFit
>

export type PictureSource = { uri?: string } | ImageRequireSource

interface FastImageProps extends Pick<ImageProps, 'onLoad' | 'onError'> {
  source: PictureSource
  /** The box. */
  style?: StyleProp<ViewStyle>
  /** The picture in it. */
  imageStyle?: StyleProp<ImageStyle>
  resizeMode?: keyof typeof fits
  indicatorProps?: ActivityIndicatorProps
  /** What a screen reader says; a picture without a name is decoration. */
  label?: string
}

/** A picture that is kept once loaded. */
export const FastImageWithIndicator = (props: FastImageProps) => (
  <Picture key={typeof props.source === 'number' ? props.source : props.source.uri} {...props} />
)

const Picture = (props: FastImageProps) => {
  const { source, style, imageStyle, resizeMode = 'cover', indicatorProps, onLoad, onError, label } = props
  // A bundled picture is a number and never counts as missing; an object without a uri, or with an
  // empty one, does. It starts out broken, so no Image is mounted and neither onLoad nor onError
  // is called.
  const isMissing = typeof source === 'object' && !source.uri
  const [state, setState] = useState<'loading' | 'loaded' | 'broken'>(isMissing ? 'broken' : 'loading')
  return (
    <View style={[styles.box, style]}>
      {state !== 'broken' && (
        <Image
          source={source}
          loading="eager"
          contentFit={fits[resizeMode]}
          accessibilityLabel={label}
          style={[styles.picture, imageStyle]}
          onLoad={event => {
            setState('loaded')
            onLoad?.(event)
          }}
          onError={event => {
            // This unmounts the Image, so the same source is not tried again until the component
            // is mounted anew.
            setState('broken')
            onError?.(event)
          }}
        />
      )}
      {state === 'loading' && (
        <View style={styles.cover}>
          <ActivityIndicator size="small" color={Theme.tintColor} {...indicatorProps} />
        </View>
      )}
      {state === 'broken' && (
        <View style={[styles.cover, styles.broken]}>
          <Icon name="image" size={aligned(18)} color={Theme.textSecondaryGray} />
        </View>
      )}
    </View>
  )
}

/**
 * Picture stands above this line but reads it only while rendering, when the module has already
 * run.
 */
const { aligned } = Theme

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  broken: { backgroundColor: Theme.lightGrayColor },
})
