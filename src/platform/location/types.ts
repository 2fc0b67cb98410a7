export interface Position {
  latitude: number
  longitude: number
}

/** Where the device is. */
export interface DeviceLocation {
  hasPermission(): Promise<boolean>
  /** Asks the user where the system still allows it. */
  requestPermission(): Promise<boolean>
  /** Whether the device's location service is switched on. */
  isAvailable(): Promise<boolean>
  currentPosition(): Promise<Position>
}
