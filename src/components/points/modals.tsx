/*
 * Each entry takes the controller first and returns a render function, so the modal's element is
 * created only when that inner function is called.
 */
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { PointsInfoModal } from './PointsInfoModal'
import { WelcomePointsModal } from './WelcomePointsModal'

export const pointsModals = {
  pointsInfoModal:
    (ctrl: ModalController): RenderModal =>
    () => <PointsInfoModal ctrl={ctrl} />,

  welcomePointsModal:
    (ctrl: ModalController): RenderModal =>
    () => <WelcomePointsModal ctrl={ctrl} />,
}
