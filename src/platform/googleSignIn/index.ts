/*
 * Signs in with Google on a phone and reduces the answer to the token, name and photo that the
 * application uses.
 */
import { GoogleSignin } from '@react-native-google-signin/google-signin'
import type { GoogleSignIn } from './types'

export const googleSignIn: GoogleSignIn = {
  configure: ({ webClientId, iosClientId, scopes }) => {
    // Without a web client id the library is left unconfigured.
    if (webClientId) GoogleSignin.configure({ webClientId, iosClientId, scopes })
  },
  hasPlayServices: () => GoogleSignin.hasPlayServices(),
  async signIn() {
    // Otherwise Google takes the last account without asking, even one that our server has refused.
    await GoogleSignin.signOut()
    const { data } = await GoogleSignin.signIn()
    // There is no data when the user cancels, which is no error, unlike an account without a
    // token.
    if (!data) return undefined
    if (!data.idToken) throw new Error('The Google account has no identity token')
    return { idToken: data.idToken, name: data.user.name ?? '', photo: data.user.photo ?? '' }
  },
  async signOut() {
    await GoogleSignin.signOut()
  },
}
