export interface Links {
  /** Rejects when the system refuses the address. */
  open(address: string): Promise<void>
  canOpen(address: string): Promise<boolean>
}
