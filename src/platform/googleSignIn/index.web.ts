import type { GoogleAccount, GoogleSignIn } from './types'

let account: GoogleAccount | undefined = { idToken: 'google-development', name: 'Grace Hopper', photo: '' }

export const googleSignIn: GoogleSignIn = {
  configure: () => {},
  hasPlayServices: async () => true,
  signIn: async () => account,
  signOut: async () => {},
}

/** The account that the next sign-in finds; none, and the user has closed the account picker. */
export const setGoogleAccount = (next: GoogleAccount | undefined): void => {
  account = next
}
