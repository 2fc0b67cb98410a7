export interface Position {
  latitude: number
  longitude: number
}

/** Where the device is. */
export interface DeviceLocation {
  hasPermission(): Promise<boolean>
  /** Asks the user where the system still allows it. */
  requestPermission(): Promise<boolean>
  /** The system asks the user no more: only its settings can change the answer. */
  isRefusedForGood(): Promise<boolean>
  /** Whether the device's location service is switched on. */
  isAvailable(): Promise<boolean>
  currentPosition(): Promise<Position>
  /** Follows the device from one move of so many metres to the next, until the result is called. */
  watch(metres: number, onMove: (position: Position) => void, onError: () => void): () => void
}
