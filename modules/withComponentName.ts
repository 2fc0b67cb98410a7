/*
 * Edits one line in each native project, Android's main activity and then the iPhone's app
 * delegate. The config passes through both steps, and a line that is not found stops the build.
 */
import type { ExpoConfig } from 'expo/config'
import { withAppDelegate, withMainActivity } from 'expo/config-plugins'
import { replaced } from './replaced.ts'

/** Tells the native shells under which name the screens are registered. */
export const withComponentName = (config: ExpoConfig, name: string): ExpoConfig => {
  const onAndroid = withMainActivity(config, project => {
    const { modResults } = project
    modResults.contents = replaced(
      modResults.contents,
      'getMainComponentName(): String = "main"',
      `getMainComponentName(): String = "${name}"`,
    )
    return project
  })
  return withAppDelegate(onAndroid, project => {
    const { modResults } = project
    // The line of the window only marks the place: it is written back, with the new property below
    // it.
    modResults.contents = replaced(
      modResults.contents,
      'var window: UIWindow?',
      `var window: UIWindow?\n  let reactNativeFactoryModuleName = "${name}"`,
    )
    return project
  })
}
