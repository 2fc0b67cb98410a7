export interface Connectivity {
  /** "none", "wifi", "cellular" and the like. */
  type: string
  /** Undefined while the system is still finding out. */
  reachable: boolean | undefined
}
export type ConnectivityListener = (state: Connectivity) => void
