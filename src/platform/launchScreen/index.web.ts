/** A page has none. */
export const keepLaunchScreen = (): void => {}
export const hideLaunchScreen = (): void => {}
