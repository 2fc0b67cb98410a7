import { Image, type ImageProps } from 'expo-image'

/** One of the application's own pictures. A screen reader passes it by. */
export const Decoration = (props: ImageProps) => <Image accessibilityLabel="" {...props} />
