export interface TextMessage {
  numbers: string[]
  text: string
}

/** Opens the phone's own composer; the user sends, or thinks better of it. */
export type ComposeTextMessage = (message: TextMessage) => Promise<void>
