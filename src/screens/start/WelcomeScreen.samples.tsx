import type { Samples } from '../../dev/samples'
import { WelcomeScreen } from './WelcomeScreen'

export const samples: Samples = { Welcome: { full: () => <WelcomeScreen /> } }
