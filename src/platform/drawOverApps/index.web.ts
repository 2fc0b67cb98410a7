/*
 * Keeps the permission as a flag in memory, which request() grants at once without asking.
 */
import type { DrawOverApps } from './types'

let granted = true

export const drawOverApps: DrawOverApps = {
  isGranted: async () => granted,
  request: async () => {
    granted = true
  },
  bringToForeground: async () => {},
}

export const grantDrawOverApps = (grant: boolean): void => {
  granted = grant
}
