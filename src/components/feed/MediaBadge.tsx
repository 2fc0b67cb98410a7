/*
 * Draws a glyph over a picture: one in the corner for several media that begin with a photo, a
 * play sign in the middle for a video, and nothing otherwise.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { Icon } from '../../elements/Icon'
import type { News } from '../../models/feed/News'
import { Theme, withOpacity } from '../../utils/theme'

const { aligned } = Theme

/** Lies over the first picture of a post, and tells several photos or a video from a single photo. */
export const MediaBadge = observer(({ post: { content, firstMedia } }: { post: News }) => {
  // The first medium decides: three media with a photo first count as a set, a video first gets
  // the play sign however many follow, and a single photo or no media gives null.
  const isSet = content.media.list.length > 1 && firstMedia?.isPhoto
  if (!isSet && !firstMedia?.isVideo) return null
  return (
    <View pointerEvents="none" style={[styles.place, isSet ? styles.corner : styles.middle]}>
      <Icon
        name={isSet ? 'preview' : 'faPlay'}
        size={aligned(22)}
        color={Theme.bgColor}
        style={styles.glyph}
      />
    </View>
  )
})

/**
 * place covers the whole parent, and corner or middle only moves the glyph within it.
 */
const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, padding: aligned(8) },
  corner: { alignItems: 'flex-end' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  glyph: {
    textShadowColor: withOpacity(Theme.mainDark, 0.5),
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: aligned(6),
  },
})
