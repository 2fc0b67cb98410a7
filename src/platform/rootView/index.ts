import type { ComponentType } from 'react'
import { AppRegistry } from 'react-native'

/** The native shells start the component that is registered as "app". */
export const showRootView = (view: ComponentType): void => {
  AppRegistry.registerComponent('app', () => view)
}
