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

if (typeof window !== 'undefined')
  window.addEventListener('keydown', event => {
    if (event.key === 'Escape') pressBack()
  })
