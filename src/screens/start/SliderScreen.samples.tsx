/*
 * Registers the slider at its first, third and last slides; `first` counts from 0, so 'Slider 5'
 * passes 4.
 */
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { SliderScreen } from './SliderScreen'

export const samples: Samples = {
  'Slider 1': { full: () => <SliderScreen /> },
  'Slider 3': { full: () => <SliderScreen first={2} /> },
  'Slider 5': {
    full: () => <SliderScreen first={4} />,
    loading: () => {
      // The button on the last slide reads this shared flag, so it is set before that slide
      // renders.
      appProvider.application.model.verificationCtrl.setLoading(true)
      return <SliderScreen first={4} />
    },
  },
}
