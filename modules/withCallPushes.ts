import type { ExpoConfig } from 'expo/config'
import { withAppDelegate } from 'expo/config-plugins'
import { replaced } from './replaced.ts'

const created = '    reactNativeFactory = factory\n'

/** `CallCenter` says when. A window that opens later joins what runs by then. */
const startsByCall = `
    NotificationCenter.default.addObserver(forName: .init("CallPushArrived"), object: nil, queue: nil) { _ in
      factory.rootViewFactory.initializeReactHost(
        launchOptions: nil, bundleConfiguration: factory.bundleConfiguration,
        devMenuConfiguration: factory.devMenuConfiguration ?? RCTDevMenuConfiguration.default())
    }
`

/**
 * A call push starts an iPhone's application without a window, and only a window starts its JavaScript. Without that
 * nobody would answer the call.
 */
export const withCallPushes = (config: ExpoConfig): ExpoConfig =>
  withAppDelegate(config, project => {
    const { modResults } = project
    modResults.contents = replaced(modResults.contents, created, created + startsByCall)
    return project
  })
