/** Tells people from programs. */
export interface Captcha {
  /** What the server wants to see; undefined when the user turns away from the challenge. */
  getToken(): Promise<string | undefined>
}
