import type { KeyboardWatch } from './types'

export const dismissKeyboard = (): void => {
  if (typeof document !== 'undefined') (document.activeElement as HTMLElement | null)?.blur()
}

/** A browser shows no keyboard of its own over the page. */
export const watchKeyboard =
  (_watch: KeyboardWatch): (() => void) =>
  () => {}
