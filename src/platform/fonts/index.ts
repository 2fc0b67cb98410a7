import { loadAsync } from 'expo-font'
import { families } from './families'

let loading: Promise<void> | undefined

/** Asked for at start, the fonts come while the rest is built. One that fails must not keep the application closed. */
export const loadFonts = (): Promise<void> => {
  loading ??= loadAsync(families).catch(() => undefined)
  return loading
}
