import type { ViewProps } from 'react-native'

/** For a view that lies under another one or out of sight: fingers, screen readers and the tab key keep out. */
export const covered = (isCovered: boolean): ViewProps =>
  // Only a browser knows the second, and has a tab key.
  ({ 'aria-hidden': isCovered, inert: isCovered }) as ViewProps
