export interface DeviceInfo {
  readonly platform: 'android' | 'ios'
  /** As users know it, "1.4.0". */
  readonly version: string
  readonly buildNumber: string
  /** Two capital letters, by the device's region. */
  readonly country: string
  /** Stays the same for this installation. */
  uniqueId(): Promise<string>
}
