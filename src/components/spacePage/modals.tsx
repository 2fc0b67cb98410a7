/*
 * Binds a controller and optional texts to the join dialog and returns a function that draws it
 * when called.
 */
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { JoinSpaceModal } from './JoinSpaceModal'

export const spacePageModals = {
  joinSpaceModal:
    (ctrl: ModalController, title?: string, text?: string): RenderModal =>
    () => <JoinSpaceModal ctrl={ctrl} title={title} text={text} />,
}
