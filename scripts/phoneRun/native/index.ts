import { findBridgeModule } from './bridgeModules.ts'
import { expoModules } from './expoModules.ts'
import { featureFlags } from './featureFlags.ts'
import { linkedSources, type Platform } from './linkedSources.ts'

export type { Platform }

/**
 * What the native half of the application offers to its JavaScript, as texts. It is read from the sources of what
 * is linked: a wrong name or a package that nobody links is then missing here too.
 */
export const nativeSide = (platform: Platform) => {
  const sources = linkedSources(platform)
  const find = findBridgeModule(platform, sources)
  return {
    platform,
    bridgeModule: (name: string) => JSON.stringify(find(name)) ?? '',
    expoModules: JSON.stringify(expoModules(sources)),
    featureFlags: JSON.stringify(featureFlags()),
  }
}
export type NativeSide = ReturnType<typeof nativeSide>
