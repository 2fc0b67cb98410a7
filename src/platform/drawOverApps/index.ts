import { requireOptionalNativeModule } from 'expo'
import type { DrawOverApps } from './types'

/** Exists on Android alone; nothing on iOS draws over other applications. */
const native = requireOptionalNativeModule<DrawOverApps>('DrawOverApps')

export const drawOverApps: DrawOverApps = {
  // Where the system does not say, a call is shown as a notification.
  isGranted: async () => (await native?.isGranted().catch(() => false)) ?? false,
  request: async () => native?.request().catch(() => {}),
  bringToForeground: async () => native?.bringToForeground(),
}
