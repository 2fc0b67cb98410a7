import { isInFront } from '../platform/appState'

const NEXT_TRY = 1000

/**
 * An iPhone that was restarted keeps files and secrets closed until it is unlocked, and a call may start the
 * application before. So a failure says nothing, except in front of a user, who must have unlocked the phone.
 */
export const readWhenUnlocked = async <T>(read: () => Promise<T>): Promise<T> => {
  for (let wasInFront = false; ; ) {
    const isUnlocked = wasInFront && isInFront()
    wasInFront = isInFront()
    try {
      return await read()
    } catch (error) {
      if (isUnlocked) throw error
    }
    await new Promise(resolve => setTimeout(resolve, NEXT_TRY))
  }
}
