import type { CreateBrandConfig } from '../../models/chats/CreateBrandConfig'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { CreateBrandInfoModal } from './CreateBrandInfoModal'

export const chatModals = {
  createBrandInfoModal:
    (ctrl: ModalController, config: CreateBrandConfig): RenderModal =>
    () => <CreateBrandInfoModal ctrl={ctrl} config={config} />,
}
