export interface GoogleAccount {
  idToken: string
  name: string
  photo: string
}

export interface GoogleSignIn {
  configure(options: { webClientId: string; iosClientId: string; scopes: string[] }): void
  hasPlayServices(): Promise<boolean>
  /** Undefined when the user thinks better of it. */
  signIn(): Promise<GoogleAccount | undefined>
  signOut(): Promise<void>
}
