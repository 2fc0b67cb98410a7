/** The photos of the device's user. */
export interface PhotoLibrary {
  /** Asks for the right to add pictures, where the system wants that. */
  requestAdding(): Promise<boolean>
  /** Adds a copy of a file on this device. */
  add(url: string, name: string): Promise<void>
  /** Whether the user shares only some photos with the application. Only iOS tells. */
  isLimited(): Promise<boolean>
  /** Lets the user share other ones. */
  chooseShared(): Promise<void>
}
