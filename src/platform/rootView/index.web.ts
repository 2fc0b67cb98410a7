import type { ComponentType } from 'react'
import { AppRegistry } from 'react-native'
import { arrangeTexts } from './arrangeTexts'

/** A page has no shell that would start the component. */
export const showRootView = (view: ComponentType): void => {
  arrangeTexts()
  AppRegistry.registerComponent('app', () => view)
  AppRegistry.runApplication('app', { rootTag: document.getElementById('root') } as never)
}
