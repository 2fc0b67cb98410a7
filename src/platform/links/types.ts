export interface Links {
  /** Rejects when the system refuses the address. */
  open(address: string): Promise<void>
  canOpen(address: string): Promise<boolean>
  /** The system's page about this application. Settles when the user is back. */
  visitSettings(): Promise<void>
}
