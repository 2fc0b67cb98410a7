import { Platform, type ViewStyle } from 'react-native'

/**
 * For a view that hides what slides in and out of it. A browser would scroll it otherwise, as soon as the tab key or a
 * screen reader turns to something that is still on its way.
 */
export const clipped = { overflow: Platform.OS === 'web' ? 'clip' : 'hidden' } as ViewStyle
