import type { Focusable, KeyboardWatch } from './types'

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

/**
 * A browser would scroll to the input at once, and so spoil the way of the sheet that brings it. It would also begin
 * before a text that is there already, where phones go on behind it.
 */
export const focusInput = (input: Focusable): void => {
  const element = input.current as HTMLTextAreaElement | null
  if (!element || element === document.activeElement) return
  element.focus({ preventScroll: true })
  if (element.selectionEnd === 0) element.setSelectionRange(element.value.length, element.value.length)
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

/** What the first of several quick clicks has hit, and what had the focus before it. */
let hit: EventTarget | null = null
let focusedBefore: Element | null = null

/**
 * The second tap of a double tap falls on what the first one has opened. There it would select all texts, and take the
 * focus from an input.
 */
const disarmSecondTap = (press: MouseEvent): void => {
  const { activeElement } = document
  if (press.detail < 2) {
    hit = press.target
    focusedBefore = activeElement
  } else if (press.target !== hit) press.preventDefault()
  else if (activeElement !== focusedBefore && !activeElement?.contains(press.target as Node))
    press.preventDefault()
}

if (typeof window !== 'undefined') {
  const begin = (press: MouseEvent) => {
    pressing = true
    disarmSecondTap(press)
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
