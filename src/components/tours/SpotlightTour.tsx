import { observer } from 'mobx-react-lite'
import { Fading } from '../../elements/modals/Arriving'
import type { SpotlightTourController } from '../../models/tours/SpotlightTourController'
import { SpotlightStep } from './SpotlightStep'

/** The current step of the tour that runs, if any. */
export const SpotlightTour = observer(({ ctrl }: { ctrl: SpotlightTourController }) =>
  ctrl.isActive && ctrl.currentStep ? (
    <Fading>
      <SpotlightStep key={ctrl.currentStepKey} ctrl={ctrl} step={ctrl.currentStep} />
    </Fading>
  ) : null,
)
