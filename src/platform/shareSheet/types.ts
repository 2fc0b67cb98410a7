/** A text or a file for another application. */
export interface Shared {
  text?: string
  /** The local address of a file, with its content type. */
  file?: { uri: string; type: string }
}

/** Settles when the sheet has closed, whatever the user chose. */
export type OpenShareSheet = (shared: Shared) => Promise<void>
