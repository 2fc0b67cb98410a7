/*
 * Offers two ways to give a video its cover, side by side. The first half shows the frame that the
 * advertisement holds and takes it as the cover when pressed. The second is the add button of the
 * media tile, working on the form's photo upload, so a photo chosen here goes the same way as one
 * chosen in the form.
 */
import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { useModalEntry } from '../../elements/modals/ModalEntryView'
import { Touchable } from '../../elements/Touchable'
import type { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { AddMediaButton, mediaTile } from './AdMediaTile'

interface AdvertisingChooseCoverageModalProps {
  ctrl: ModalController
  form: AdsCreateOrEditForm
}

/** The cover of a video: a frame of it, or a photo. */
export const AdvertisingChooseCoverageModal = observer(
  ({ ctrl, form }: AdvertisingChooseCoverageModalProps) => {
    const entry = useModalEntry()
    const { advertising, photo } = form
    // May be empty. Then no image is drawn, and the `frame &&` in the press handler leaves the
    // cover as it was.
    const frame = advertising.tempThumbnailUrl
    // `ctrl.closing` is called while drawing, and what it returns is the press handler; the frame
    // is taken in the callback, not at this point.
    return (
      <InfoSheet ctrl={ctrl} closeOnOverlayTap title={strings('advertising.cover.photo.select')}>
        <View style={styles.halves}>
          <Half label="advertising.cover.video.frame">
            <Touchable
              aria-label={strings('advertising.cover.video.frame')}
              onPress={ctrl.closing(entry, () => frame && advertising.takeFrameAsCover())}
              style={[mediaTile, styles.tile]}
            >
              {frame !== '' && (
                <FastImageWithIndicator source={{ uri: frame }} style={StyleSheet.absoluteFill} />
              )}
            </Touchable>
          </Half>
          <Half label="advertising.cover.photo.upload">
            <AddMediaButton upload={photo} style={styles.tile} />
          </Half>
        </View>
      </InfoSheet>
    )
  },
)

/**
 * Both halves are stretched to the height of the taller one, and `space-between` keeps the tiles
 * at the bottom, level with each other even when one label takes more lines.
 */
const Half = ({ label, children }: PropsWithChildren<{ label: string }>) => (
  <View style={styles.half}>
    <AppText lineHeight={18} style={styles.text}>
      {strings(label)}
    </AppText>
    {children}
  </View>
)

const { aligned } = Theme

/**
 * `tile` has to follow `mediaTile` in the style list, or the height would stay at 100.
 */
const styles = StyleSheet.create({
  halves: { flexDirection: 'row', gap: Theme.space16 },
  half: { flex: 1, justifyContent: 'space-between', gap: Theme.space8 },
  tile: { height: aligned(200) },
  text: { textAlign: 'center' },
})
