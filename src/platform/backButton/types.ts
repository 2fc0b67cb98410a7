/** Returns whether the press was handled; the newest listener is asked first. */
export type BackListener = () => boolean
