/*
 * Builds the account sheets in two stages: the first call takes the controller and the data, the
 * second takes nothing and draws, so whoever holds the renderer need not know what the sheet
 * needs.
 */
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { ModalOption } from '../../models/kit/ModalOption'
import { MakeProfilePublicInfoBlock } from './MakeProfilePublicInfoBlock'
import { PublicProfileTimeModal } from './PublicProfileTimeModal'

export const accountModals = {
  makeProfilePublicInfoRenderer:
    (ctrl: ModalController): RenderModal =>
    () => <MakeProfilePublicInfoBlock ctrl={ctrl} />,

  publicProfileTimeModal:
    (ctrl: ModalController, options: ModalOption[], title: string): RenderModal =>
    () => <PublicProfileTimeModal ctrl={ctrl} options={options} title={title} />,
}
