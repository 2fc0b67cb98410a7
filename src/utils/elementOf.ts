import type { RefObject } from 'react'
import type { HostInstance } from 'react-native'

/** In a browser a drawn view is its element, which the library's types do not know. */
export const elementOf = (view: RefObject<HostInstance | null>) => view.current as unknown as HTMLElement
