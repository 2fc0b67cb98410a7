import type { MediaGuide, MediaGuideItem } from '../../models/kit/MediaGuide'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { MediaHelperModal } from './MediaHelperModal'
import { MediaInfoBlock } from './MediaInfoBlock'

export const mediaModals = {
  mediaInfo:
    (
      ctrl: ModalController,
      onNextPress: () => unknown,
      items?: MediaGuideItem[],
      config?: MediaGuide,
    ): RenderModal =>
    () => <MediaInfoBlock ctrl={ctrl} onNextPress={onNextPress} items={items} config={config} />,

  mediaHelperModal:
    (ctrl: ModalController): RenderModal =>
    () => <MediaHelperModal ctrl={ctrl} />,
}
