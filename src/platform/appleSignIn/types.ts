export interface AppleAccount {
  /** Apple may answer without one; then nobody has signed in. */
  identityToken: string | undefined
  givenName: string
  familyName: string
}

export interface AppleSignIn {
  /** Undefined when the user thinks better of it. */
  signIn(): Promise<AppleAccount | undefined>
}
