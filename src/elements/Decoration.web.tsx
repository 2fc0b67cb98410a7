import type { ImageProps } from 'expo-image'
import { View, type ViewStyle } from 'react-native'
import { CachedPicture, type CachedPictureProps } from './CachedPicture'

/** In a browser the library's picture costs as much as a whole card. */
export const Decoration = ({ source, contentFit = 'cover', style }: ImageProps) => (
  <View style={[{ overflow: 'hidden' }, style as ViewStyle]}>
    <CachedPicture
      source={source as CachedPictureProps['source']}
      fit={contentFit as CachedPictureProps['fit']}
    />
  </View>
)
