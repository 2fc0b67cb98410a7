/** What a push message is about, as a flat record of texts. */
export type PushPayload = Record<string, string | undefined>

export interface LocalNotification {
  title: string
  body: string
  data: PushPayload
}

export interface PushListeners {
  /** The system has a new token for this device. */
  onToken(): void
  /** A message arrived while the application is on the screen. */
  onForeground(payload: PushPayload): void
  /** The user opened a message while the process was running. */
  onOpened(payload: PushPayload): void
}

export interface Push {
  /** Asks the user if nobody has asked yet. A provisional permission counts. */
  requestPermission(): Promise<boolean>
  /** What the system may do with a message, by the names that the log uses. Empty but on iOS. */
  settings(): Promise<Record<string, boolean>>
  getToken(): Promise<string>
  /** The device can no longer be reached by the token it had. It fails without a network. */
  deleteToken(): Promise<void>
  /** Takes away all that the phone shows of messages. */
  clearTray(): Promise<void>
  /** The message whose opening started the process. */
  launchMessage(): Promise<PushPayload | undefined>
  watch(listeners: PushListeners): void
  /** Android runs this for a data message while the application is not on the screen, or not running. */
  handleInBackground(task: (payload: PushPayload) => Promise<void>): void
  /** The result takes it away again. */
  show(notification: LocalNotification): Promise<() => void>
}
