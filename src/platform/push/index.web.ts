/*
 * Stands in for push messages in a browser, with its state kept in the module. watch and
 * handleInBackground store the callbacks, and deliver calls the one that fits; before they are
 * stored it has no effect. Only a launch message outlives the page, by way of sessionStorage.
 */
import type { LocalNotification, Push, PushListeners, PushPayload } from './types'

const LAUNCH = 'launchPush'

let listeners: PushListeners | undefined
let background: ((payload: PushPayload) => Promise<void>) | undefined
let permitted = true
const shown: LocalNotification[] = []

/** A browser receives no push messages, so they are delivered by hand. */
export const push: Push = {
  requestPermission: async () => permitted,
  settings: async () => ({}),
  getToken: async () => 'browser-push-token',
  deleteToken: async () => {},
  // Emptied in place, because shownNotifications hands out this very array.
  clearTray: async () => void shown.splice(0),
  async launchMessage() {
    if (typeof sessionStorage === 'undefined') return undefined
    const message = sessionStorage.getItem(LAUNCH)
    // Removed as it is read, so that a later reload does not count as another launch by the same
    // message.
    sessionStorage.removeItem(LAUNCH)
    return message ? JSON.parse(message) : undefined
  },
  watch: next => {
    listeners = next
  },
  handleInBackground: task => {
    background = task
  },
  show: async notification => {
    shown.push(notification)
    return () => void shown.splice(shown.indexOf(notification), 1)
  },
}

/** Plays a message. One that is to launch the application starts the page anew. */
export const deliver = (
  payload: PushPayload,
  how: 'launch' | 'foreground' | 'background' | 'opened' = 'foreground',
): void => {
  if (how === 'foreground') listeners?.onForeground(payload)
  else if (how === 'opened') listeners?.onOpened(payload)
  else if (how === 'background') void background?.(payload)
  else {
    // Has to be stored before the reload, which clears the module's variables; launchMessage finds
    // it on the new page.
    sessionStorage.setItem(LAUNCH, JSON.stringify(payload))
    location.reload()
  }
}

export const shownNotifications = (): readonly LocalNotification[] => shown

/**
 * Sets what requestPermission answers from now on; until then it is true.
 */
export const permitPush = (permission: boolean): void => {
  permitted = permission
}
