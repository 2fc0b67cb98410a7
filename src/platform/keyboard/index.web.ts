import type { KeyboardWatch } from './types'

export const dismissKeyboard = (): void => {
  if (typeof document !== 'undefined') (document.activeElement as HTMLElement | null)?.blur()
}

/** A browser shows no keyboard of its own over the page. */
export const watchKeyboard =
  (_watch: KeyboardWatch): (() => void) =>
  () => {}

/**
 * For a control that belongs to an input: a browser takes the focus away from the input as soon as a press
 * begins.
 */
export const keepsFocus = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() }

/** A browser cannot focus an input while the sheet around it has yet to draw its first frame. */
export const focusOnceDrawn = (input: { current: { focus(): void } | null }): (() => void) => {
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(() => {
      if (!document.activeElement?.matches('input, textarea')) input.current?.focus()
    })
  })
  return () => cancelAnimationFrame(frame)
}

let pressing = false
const waiting: (() => void)[] = []

/**
 * What follows an input's loss of focus can move the page. In a browser that happens in the middle of the
 * press that took the focus, which would then miss its button, so it waits for the end of the press.
 */
export const afterPress = (run: () => void): void => {
  if (pressing) waiting.push(run)
  else run()
}

if (typeof window !== 'undefined') {
  const begin = () => {
    pressing = true
  }
  const end = () => {
    pressing = false
    // The click comes right after the end of the press.
    setTimeout(() => {
      for (const run of waiting.splice(0)) run()
    })
  }
  window.addEventListener('mousedown', begin, true)
  for (const name of ['mouseup', 'dragend']) window.addEventListener(name, end, true)
  // Not captured: only the page's own loss of focus ends a press.
  window.addEventListener('blur', end)
}
