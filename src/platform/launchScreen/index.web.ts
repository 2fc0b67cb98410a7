/** A page has none. */
export const hideLaunchScreen = (): void => {}
