import { hide, preventAutoHideAsync } from 'expo-splash-screen'

/** By itself it leaves with the first view, which is still empty while the fonts load. */
export const keepLaunchScreen = (): void => void preventAutoHideAsync().catch(() => {})

/** Takes away the picture that the system shows while the process starts. */
export const hideLaunchScreen = hide
