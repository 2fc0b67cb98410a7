/*
 * Signs in on Android through Apple's page and reduces the answer to a token and two names. A
 * cancelled sign-in resolves to undefined, while other errors reach the caller.
 */
import { appleAuthAndroid } from '@invertase/react-native-apple-authentication'
import { APPLE_AUTH_CLIENT_ID, APPLE_AUTH_REDIRECT_CALLBACK } from '../../core/config'
import type { AppleSignIn } from './types'

export const appleSignIn: AppleSignIn = {
  async onPage() {
    // The library has to be configured before `signIn` is called.
    appleAuthAndroid.configure({
      clientId: APPLE_AUTH_CLIENT_ID,
      redirectUri: APPLE_AUTH_REDIRECT_CALLBACK,
      responseType: appleAuthAndroid.ResponseType.ALL,
      scope: appleAuthAndroid.Scope.NAME,
    })
    try {
      const { id_token, user } = await appleAuthAndroid.signIn()
      return {
        identityToken: id_token,
        givenName: user?.name?.firstName ?? '',
        familyName: user?.name?.lastName ?? '',
      }
    } catch (error) {
      if ((error as Error).message === appleAuthAndroid.Error.SIGNIN_CANCELLED) return undefined
      throw error
    }
  },
}
