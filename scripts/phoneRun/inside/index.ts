import { prepareBridge } from './bridge'
import { network } from './bridgeAnswers'
import { prepareEngine, sendDeviceEvent } from './engine'
import { prepareExpo } from './expo'
import { onAndroid } from './host'
import { takeMedia } from './mediaEngine'
import { hasTask } from './tasks'
import { prepareViews } from './views'

export { isLoaded } from './bridge'
export { onCallScreen } from './callCenter'
export { directions, read, tap, type } from './hand'
export { mediaThatIsOn, pictures } from './mediaEngine'
export { hasTask } from './tasks'
export { count } from './views'

prepareEngine()
prepareExpo()
prepareBridge()
prepareViews()

const registry = () =>
  (
    globalThis as unknown as {
      RN$AppRegistry: { getAppKeys(): string[]; runApplication(name: string, how: object): void }
    }
  ).RN$AppRegistry

/** The user turns to another application, and back. */
export const leaveAndReturn = (): void => {
  if (onAndroid && !hasTask()) takeMedia()
  for (const app_state of ['background', 'active']) sendDeviceEvent('appStateDidChange', { app_state })
}

/** The network has gone, or is back. */
export const changeNetwork = (): void => sendDeviceEvent('netInfo.networkStatusDidChange', network())

/** What the application's code has registered. */
export const views = (): string[] => registry().getAppKeys()

export const open = (name: string): void =>
  registry().runApplication(name, { rootTag: 11, initialProps: {}, fabric: true })
