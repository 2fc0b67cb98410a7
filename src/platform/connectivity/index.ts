import NetInfo from '@react-native-community/netinfo'
import type { ConnectivityListener } from './types'

/** The listener hears the present state at once, then every change. */
export const watchConnectivity = (listener: ConnectivityListener): (() => void) =>
  NetInfo.addEventListener(({ type, isInternetReachable }) =>
    listener({ type, reachable: isInternetReachable ?? undefined }),
  )
