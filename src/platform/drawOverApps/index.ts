import { requireOptionalNativeModule } from 'expo'
import type { DrawOverApps } from './types'

/** Exists on Android alone; nothing on iOS draws over other applications. */
const native = requireOptionalNativeModule<DrawOverApps>('DrawOverApps')

export const drawOverApps: DrawOverApps = {
  isGranted: async () => (await native?.isGranted()) ?? false,
  request: async () => native?.request(),
  bringToForeground: async () => native?.bringToForeground(),
}
