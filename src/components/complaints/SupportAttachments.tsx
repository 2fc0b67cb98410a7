/*
 * Shows the files of a support form as a sideways row of square tiles, a still and muted player
 * for a video and a picture for the rest. The form owns the list: a tile only reports its
 * position, and the row is drawn again from what the form then holds. Positions count from zero
 * but labels from one, so the third tile is announced with 3 and calls onRemoveImage(2). Removing
 * is disabled while the form is being sent.
 */
import { observer } from 'mobx-react-lite'
import { ScrollView, StyleSheet, View } from 'react-native'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Touchable } from '../../elements/Touchable'
import type { SupportForm } from '../../models/complaints/SupportForm'
import { Video } from '../../platform/video'
import { Theme, withOpacity } from '../../utils/theme'

/**
 * The tiles show a video without playing it, so its callbacks have nothing to do. One shared
 * function also keeps these props the same from one rendering to the next.
 */
const nothing = () => {}

/** What goes with the message, each with a way to leave it out. */
export const SupportAttachments = observer(({ form }: { form: SupportForm }) => (
  <ScrollView
    horizontal
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={styles.row}
  >
    {form.images.map((file, at) => (
      <View key={file.uri} style={styles.tile}>
        {form.isVideo(file) ? (
          <Video
            muted
            url={file.uri}
            poster=""
            playing={false}
            loop={false}
            startAt={0}
            onReady={nothing}
            onProgress={nothing}
            onEnd={nothing}
            style={styles.video}
          />
        ) : (
          <FastImageWithIndicator source={{ uri: file.uri }} style={StyleSheet.absoluteFill} />
        )}
        <Touchable
          aria-label={`${iconLabel('close')}, ${at + 1}`}
          disabled={form.sending}
          onPress={() => form.onRemoveImage(at)}
          style={styles.remove}
        >
          <Icon name="close" size={aligned(14)} color={Theme.bgColor} />
        </Touchable>
      </View>
    ))}
  </ScrollView>
))

const { aligned } = Theme

/**
 * The tile clips its content to the rounded corners. The remove button is a circle because its
 * radius, 16, is half its side of 32; its dark, partly transparent ground keeps the light cross
 * visible on bright pictures.
 */
const styles = StyleSheet.create({
  row: { gap: Theme.space8 },
  tile: {
    width: aligned(100),
    height: aligned(100),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: Theme.space12,
    backgroundColor: Theme.lightGrayColor,
  },
  video: { position: 'absolute', width: aligned(100), height: aligned(100) },
  remove: {
    width: aligned(32),
    height: aligned(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(16),
    backgroundColor: withOpacity(Theme.mainDark, 0.6),
  },
})
