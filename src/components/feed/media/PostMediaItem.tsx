/*
 * Chooses how one item of a post is drawn: a spinner while it loads or isn't valid, a video block
 * for a video, a zoomable picture otherwise. The playing props go on to the video alone, and
 * `isSeen` to the photo alone.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CachedPicture } from '../../../elements/CachedPicture'
import { Icon } from '../../../elements/Icon'
import type { Tap } from '../../../elements/Pager'
import { PinchZoom } from '../../../elements/PinchZoom'
import { Spinner } from '../../../elements/Spinner'
import type { PostMedia } from '../../../models/feed/PostMedia'
import { Theme } from '../../../utils/theme'
import type { MediaControls } from './MediaControls'
import { BLUR, mediaBox } from './mediaBox'
import { PostVideoBlock } from './PostVideoBlock'

interface PostMediaItemProps {
  item: PostMedia
  /** Tells this view of a video from others that show the same one. */
  place: object
  controls?: MediaControls
  onPlay?: (playing: boolean) => void
  tap?: Tap
  /** Details can wait while a feed flies by. */
  isSeen?: boolean
}

/** One photo or video of a post. */
export const PostMediaItem = observer(({ item, isSeen = true, ...video }: PostMediaItemProps) => {
  // The spinner fills the same square as the finished item, so nothing shifts when that arrives.
  if (item.loading || !item.valid)
    return (
      <View style={[mediaBox.square, styles.centred]}>
        <Spinner />
      </View>
    )
  return item.isVideo ? <PostVideoBlock video={item} {...video} /> : <Photo photo={item} isSeen={isSeen} />
})

/**
 * The whole photo is fitted into the square, over a blurred copy that fills the bands. On a screen
 * 390 wide, a 900 by 600 photo is 260 high and leaves 65 above and below. A square photo leaves no
 * bands, so the copy is skipped, as it is while `isSeen` is false.
 */
const Photo = observer(({ photo, isSeen }: { photo: PostMedia; isSeen: boolean }) => {
  const { photoUrl: uri, width, height } = photo
  // Set by a failed load and cleared by a later successful one, which removes the icon again.
  const [isBroken, setBroken] = useState(false)
  return (
    <View style={mediaBox.square}>
      {isSeen && width !== height && (
        <View style={mediaBox.blurred}>
          <CachedPicture source={{ uri }} fit="cover" blurRadius={BLUR} />
        </View>
      )}
      <PinchZoom style={StyleSheet.absoluteFill}>
        <CachedPicture
          source={{ uri }}
          fit="contain"
          onLoad={() => setBroken(false)}
          onError={() => setBroken(true)}
        />
      </PinchZoom>
      {isBroken && (
        <View style={[StyleSheet.absoluteFill, styles.centred]}>
          <Icon name="image" size={Theme.aligned(40)} color={Theme.textSecondaryGray} />
        </View>
      )}
    </View>
  )
})

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } })
