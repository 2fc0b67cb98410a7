import { useCallback, useEffect, useRef, useState } from 'react'
import {
  type ActivityIndicatorProps,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { Theme } from '../utils/theme'
import { CachedPicture, type PictureSource } from './CachedPicture'
import { Icon } from './Icon'
import { Spinner } from './Spinner'

const fits = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'none' } as const

/** A picture that the device has kept is there sooner. */
const PATIENCE = 150

interface Shown {
  address?: string | number
  state: 'awaited' | 'broken'
}

interface FastImageProps {
  source: PictureSource
  /** The box. */
  style?: StyleProp<ViewStyle>
  /** The picture in it. */
  imageStyle?: StyleProp<ImageStyle>
  resizeMode?: keyof typeof fits
  indicatorProps?: ActivityIndicatorProps
  /** It lies on a dark ground, which shows where there is no picture. */
  isOnDark?: boolean
  /** See `CachedPicture`. */
  isAwaited?: boolean
  /** What a screen reader says; a picture without a name is decoration. */
  label?: string
  onLoad?: () => unknown
  onError?: () => unknown
}

/** A picture that is kept once loaded. */
export const FastImageWithIndicator = (props: FastImageProps) => {
  const {
    source,
    style,
    imageStyle,
    resizeMode = 'cover',
    indicatorProps,
    onLoad,
    onError,
    label,
    isAwaited,
    isOnDark,
  } = props
  const address = typeof source === 'object' ? source.uri : source
  const [shown, setShown] = useState<Shown>()
  /** As it is about to be drawn. On a busy device the spinner may be on its way to the screen. */
  const latest = useRef<Shown>(undefined)
  const show = useCallback((next?: Shown) => {
    // React would draw each picture of a list twice to find that nothing has changed.
    if (next !== latest.current) setShown(next)
    latest.current = next
  }, [])
  const state = address ? shown?.address === address && shown.state : 'broken'
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  /** A picture that is at hand can be there before the timer starts. */
  const loaded = useRef<string | number>(undefined)

  useEffect(() => {
    if (address && loaded.current !== address)
      timer.current = setTimeout(() => show({ address, state: 'awaited' }), PATIENCE)
    return () => clearTimeout(timer.current)
  }, [address, show])

  return (
    <View style={[styles.box, style]}>
      {!!address && (
        <CachedPicture
          source={source}
          fit={fits[resizeMode]}
          label={label}
          isAwaited={isAwaited}
          style={imageStyle}
          onLoad={() => {
            clearTimeout(timer.current)
            loaded.current = address
            show()
            onLoad?.()
          }}
          onError={() => {
            clearTimeout(timer.current)
            show({ address, state: 'broken' })
            onError?.()
          }}
        />
      )}
      {state === 'awaited' && (
        <View aria-hidden style={styles.cover}>
          <Spinner {...indicatorProps} />
        </View>
      )}
      {state === 'broken' && (
        <View style={[styles.cover, !isOnDark && styles.broken]}>
          <Icon name="image" size={aligned(18)} color={Theme.textSecondaryGray} />
        </View>
      )}
    </View>
  )
}

const { aligned } = Theme

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  broken: { backgroundColor: Theme.lightGrayColor },
})
