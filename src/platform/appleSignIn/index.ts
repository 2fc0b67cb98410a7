/*
 * Signs in through the system's sheet and turns the answer into an `AppleAccount`: a null token
 * becomes undefined, a missing name an empty string. Closing the sheet resolves to undefined;
 * other errors are thrown on.
 */
import { AppleAuthenticationScope, signInAsync } from 'expo-apple-authentication'
import type { AppleSignIn } from './types'

const CANCELED = 'ERR_REQUEST_CANCELED'

export const appleSignIn: AppleSignIn = {
  async onSheet() {
    try {
      const { identityToken, fullName } = await signInAsync({
        requestedScopes: [AppleAuthenticationScope.EMAIL, AppleAuthenticationScope.FULL_NAME],
      })
      return {
        identityToken: identityToken ?? undefined,
        givenName: fullName?.givenName ?? '',
        familyName: fullName?.familyName ?? '',
      }
    } catch (error) {
      if ((error as { code?: string }).code === CANCELED) return undefined
      throw error
    }
  },
}
