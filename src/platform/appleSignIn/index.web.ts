import type { AppleAccount, AppleSignIn } from './types'

let account: AppleAccount | undefined = {
  identityToken: 'apple-development',
  givenName: 'Ada',
  familyName: 'Lovelace',
}

const ask = async () => account

export const appleSignIn: AppleSignIn = { onSheet: ask, onPage: ask }

/** The account that the next sign-in finds; none, and the user has closed Apple's sheet. */
export const setAppleAccount = (next: AppleAccount | undefined): void => {
  account = next
}
