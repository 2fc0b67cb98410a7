import type { Samples } from '../../dev/samples'
import { LoadingScreen } from './LoadingScreen'

export const samples: Samples = {
  Loading: { loading: () => <LoadingScreen /> },
}
