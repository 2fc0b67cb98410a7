import { useLayoutEffect, useRef } from 'react'
import type { HostInstance, ViewProps } from 'react-native'

/** For a view that lies under another one or out of sight: fingers, screen readers and the tab key keep out. */
export const covered = (isCovered: boolean): ViewProps =>
  // Only a browser knows the second, and has a tab key.
  ({ 'aria-hidden': isCovered, inert: isCovered }) as ViewProps

/**
 * For a view that fades out after it was taken away. A browser moves its elements into a copy, where they could
 * still be found by their names.
 */
export const useCoveredOnceGone = () => {
  const view = useRef<HostInstance>(null)
  useLayoutEffect(() => {
    const element = view.current as unknown as Partial<HTMLElement> | null
    return () => {
      element?.setAttribute?.('aria-hidden', 'true')
      element?.setAttribute?.('inert', '')
    }
  }, [])
  return view
}
