export interface AppleAccount {
  /** Apple may answer without one; then nobody has signed in. */
  identityToken: string | undefined
  givenName: string
  familyName: string
}

/** Undefined when the user thinks better of it. */
export type AskApple = () => Promise<AppleAccount | undefined>

/** A phone has one of the two. */
export interface AppleSignIn {
  /** The system's own sheet, on iOS. */
  onSheet?: AskApple
  /** Apple's page on the web, on other phones. */
  onPage?: AskApple
}
