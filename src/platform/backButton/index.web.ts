import type { BackListener } from './types'

const listeners: BackListener[] = []

export const onBackPress = (listener: BackListener): (() => void) => {
  listeners.push(listener)
  return () => {
    const at = listeners.lastIndexOf(listener)
    if (at >= 0) listeners.splice(at, 1)
  }
}

/** A browser has no back button of a phone, so Escape is one. */
export const pressBack = (): boolean => [...listeners].reverse().some(listener => listener())

const isTyping = ({ target }: Event): boolean =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement

if (typeof window !== 'undefined')
  window.addEventListener(
    'keydown',
    event => {
      if (event.key !== 'Escape' || event.isComposing || event.repeat) return
      // As on a phone, the first press only puts the keyboard away.
      if (isTyping(event)) (event.target as HTMLElement).blur()
      else pressBack()
    },
    true,
  )
