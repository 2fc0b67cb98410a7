import { appProvider } from '../core/appProvider'

/** What is about to go. */
export const faded = { opacity: 0.4, pointerEvents: 'none' } as const

/** The style of what shows something that its user is deleting: it fades and takes no touch until that is gone. */
export const leaving = (what: string): typeof faded | undefined =>
  appProvider.application.model.deletions.has(what) ? faded : undefined
