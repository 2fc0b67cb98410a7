import type { ComponentType } from 'react'
import { AppRegistry } from 'react-native'

/** A page has no shell that would start the component. */
export const showRootView = (view: ComponentType): void => {
  AppRegistry.registerComponent('app', () => view)
  AppRegistry.runApplication('app', { rootTag: document.getElementById('root') } as never)
}
