/*
 * Shows the media of an advertisement form in a bottom sheet, the cover or the video as `isVideo`
 * tells. A video starts at once with its sound on, runs a single time and closes the sheet at its
 * end, while a picture stays until the sheet is closed.
 */
import { StyleSheet, View } from 'react-native'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { SheetHeader } from '../../elements/modals/SheetHeader'
import { Video } from '../../elements/Video'
import type { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'

interface AdvertisingMediaPreviewModalProps {
  ctrl: ModalController
  form: AdsCreateOrEditForm
  isVideo: boolean
}

/**
 * Fills the callbacks of `Video` that this sheet has no use for. Outside the component it keeps
 * one reference across renders.
 */
const nothing = () => {}

/** The cover of an advertisement, or its video from beginning to end, as large as the screen allows. */
export const AdvertisingMediaPreviewModal = ({ ctrl, form, isVideo }: AdvertisingMediaPreviewModalProps) => {
  // The picture view shows `thumbnailUrl`; `tempThumbnailUrl` serves just as the poster of the
  // video.
  const { thumbnailUrl, tempThumbnailUrl, videoUrl } = form.advertising
  const close = () => ctrl.hide()
  return (
    <BottomSheetModal
      modalController={ctrl}
      label={strings(isVideo ? 'common.video' : 'common.photo')}
      HeaderComponent={<SheetHeader onClose={close} />}
      list={
        <View style={styles.stage}>
          {isVideo ? (
            <Video
              playing
              url={videoUrl}
              poster={tempThumbnailUrl}
              muted={false}
              loop={false}
              startAt={0}
              onReady={nothing}
              onProgress={nothing}
              onEnd={close}
            />
          ) : (
            <FastImageWithIndicator
              source={{ uri: thumbnailUrl }}
              resizeMode="contain"
              style={StyleSheet.absoluteFill}
            />
          )}
        </View>
      }
    />
  )
}

/**
 * The stage needs a size of its own, since the picture fills it absolutely and adds no height.
 */
const styles = StyleSheet.create({ stage: { flex: 1 } })
