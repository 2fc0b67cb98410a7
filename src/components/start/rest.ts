/**
 * Everything that the first screen does without, loaded as one piece. `Later` draws it: whatever is imported past it
 * comes with the first screen, and makes everybody wait.
 */
export { AwaitedScreenSign } from '../../elements/AwaitedScreenSign'
export { ModalHost } from '../../elements/modals/ModalHost'
export { SnacksProvider } from '../../elements/SnacksProvider'
export { CallIndicator } from '../calls/CallIndicator'
export { IncomingCall } from '../calls/IncomingCall'
export { PostRehearsal } from '../feed/PostRehearsal'
export { CropDialog } from '../media/CropDialog'
export { modalRenderers } from '../modals/ModalRenderers'
export { screens } from '../navigation/screens'
export { SpotlightTour } from '../tours/SpotlightTour'
