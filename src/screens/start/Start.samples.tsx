import type { Samples } from '../../dev/samples'
import { LoadingScreen } from './LoadingScreen'
import { PlaceholderScreen } from './PlaceholderScreen'

export const samples: Samples = {
  Loading: { loading: () => <LoadingScreen /> },
  Placeholder: { empty: () => <PlaceholderScreen /> },
}
