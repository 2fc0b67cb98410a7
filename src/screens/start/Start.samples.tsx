/*
 * Registers the two spinner screens as samples, each under the `loading` state.
 */
import type { Samples } from '../../dev/samples'
import { HomeScreen } from './HomeScreen'
import { LoadingScreen } from './LoadingScreen'

export const samples: Samples = {
  Home: { loading: () => <HomeScreen /> },
  Loading: { loading: () => <LoadingScreen /> },
}
