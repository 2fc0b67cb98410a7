/*
 * Turns a controller and some data into functions that render a modal later. Calling a maker draws
 * nothing: it only binds its arguments, which the returned function then uses on each render.
 */
import { StyleSheet } from 'react-native'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { PictureStage } from '../../elements/modals/PictureStage'
import { PinchZoom } from '../../elements/PinchZoom'
import type { MediaGuide, MediaGuideItem } from '../../models/kit/MediaGuide'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { MediaHelperModal } from './MediaHelperModal'
import { MediaInfoBlock } from './MediaInfoBlock'

export const mediaModals = {
  // Items left undefined stay so on the way through, which lets MediaInfoBlock fall back to its
  // usual lines.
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

  createImageViewRenderer:
    (ctrl: ModalController, uri: string): RenderModal =>
    () => (
      <PictureStage onClose={() => ctrl.hide()}>
        <PinchZoom style={styles.picture}>
          <FastImageWithIndicator isOnDark source={{ uri }} resizeMode="contain" style={styles.picture} />
        </PinchZoom>
      </PictureStage>
    ),
}

/**
 * Shared by the zoom area and the picture, so both fill the stage, while `contain` keeps the whole
 * picture in view.
 */
const styles = StyleSheet.create({ picture: { flex: 1 } })
