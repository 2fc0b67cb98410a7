import { host, onAndroid } from './host'

export const screen = { width: 375, height: 812, scale: 3, fontScale: 1 }

const insets = { top: 44, right: 0, bottom: 34, left: 0 }

export const safeArea = {
  insets,
  verticalCornerAdaptedInsets: insets,
  horizontalCornerAdaptedInsets: insets,
  frame: { x: 0, y: 0, width: screen.width, height: screen.height },
}

/** Whether the system lays out from right to left: Android by its own language, iOS only if we speak it too. */
export const isMirrored = (onAndroid ? /^(ar|fa|he|ur)/ : /^ar/).test(host.language)
