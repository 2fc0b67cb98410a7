/** Android only: an incoming call may then cover what the user is doing. */
export interface DrawOverApps {
  isGranted(): Promise<boolean>
  /** Opens the system's settings for it. */
  request(): Promise<void>
  bringToForeground(): Promise<void>
}
