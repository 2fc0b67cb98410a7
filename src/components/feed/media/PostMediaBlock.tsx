/*
 * Lays out a post's media as one square or as a pager with dots, and decides when its videos play.
 * The block keeps the page number and an object that identifies this mounted block; videos are
 * started and stopped under that object, so the same video shown elsewhere can be told apart. In a
 * feed, the autoplay controller's visible post starts or stops the video on the shown page. Each
 * page joins the item, its taps and its overlay, and reports a deletion back so that the page can
 * change.
 */
import { reaction, when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PageIndicator } from '../../../elements/PageIndicator'
import { Pager, type Tap } from '../../../elements/Pager'
import { Touchable } from '../../../elements/Touchable'
import { useTaps } from '../../../elements/useTaps'
import type { AutoplayVideoController } from '../../../models/feed/AutoplayVideoController'
import type { PostMedia } from '../../../models/feed/PostMedia'
import type { PostMediaList } from '../../../models/feed/PostMediaList'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import type { MediaControls } from './MediaControls'
import { MEDIA_SIDE, mediaBox } from './mediaBox'
import { useMediaInView } from './mediaInView'
import { PageOverlay } from './PageOverlay'
import { PostMediaItem } from './PostMediaItem'
import { useUploadErrors } from './useUploadErrors'

interface PostMediaBlockProps {
  mediaList: PostMediaList
  /** What decides whose video plays in a feed. Elsewhere a video plays when it is tapped. */
  autoplayCtrl?: AutoplayVideoController
  /** By which `autoplayCtrl` knows the post. */
  postId?: string
  /** Counts from 0. */
  onPress?: (page: number) => unknown
  /**
   * Runs on a double tap, on photos and videos alike.
   */
  setLikeToPost?: () => unknown
  /** Given by an editor. */
  controls?: MediaControls
}

/** The photos and videos of a post, side by side. Give it the post's id as its key. */
export const PostMediaBlock = observer((props: PostMediaBlockProps) => {
  const { mediaList, autoplayCtrl, postId = '', controls } = props
  const pages = mediaList.list
  const [chosen, setPage] = useState(0)
  // The list may shrink under the chosen page: with 2 chosen and two pages left this gives 1, and
  // an empty list gives 0.
  const page = Math.max(0, Math.min(chosen, pages.length - 1))
  /** What lies beside the page is drawn once somebody may turn to it. */
  const [isTouched, setTouched] = useState(Boolean(controls))
  // Created once per mount and compared by identity, so it must not be made anew on a redraw.
  const [place] = useState(() => ({}))
  const isSeen = useSlowness(autoplayCtrl)
  const reference = useMediaInView(autoplayCtrl, postId)
  usePlaying({ mediaList, shown: pages[page], place, ctrl: autoplayCtrl, postId })
  useUploadErrors(mediaList, controls !== undefined)
  // Must stay below the hooks: they have to run in the same order even while the post has no
  // media.
  if (!pages.length) return null

  // Turning to another page in an editor switches its sound on again. Turning to the same page
  // does nothing, so the sound stays as it was.
  const turnTo = (next: number) => {
    if (next === page) return
    controls?.soundCtrl.setSoundMuted(false)
    setPage(next)
  }
  // After a deletion the page before is shown: from page 2 it turns to 1. On page 0 it stays, and
  // the next item moves into its place.
  const draw = (media: PostMedia, at: number, tap?: Tap) => (
    <MediaPage
      key={media.id}
      {...props}
      place={place}
      media={media}
      at={at}
      page={page}
      tap={tap}
      isSeen={isSeen}
      onDeleted={() => turnTo(Math.max(0, page - 1))}
    />
  )
  // Until a touch only the shown page is drawn, since `Number(false)` allows a distance of 0;
  // afterwards its neighbours are drawn too. The other pages are empty squares of the same size,
  // which keep each page at its position in the pager.
  return (
    <View style={styles.block}>
      <View ref={reference} style={styles.pages}>
        {pages.length === 1 ? (
          pages.map(media => draw(media, 0))
        ) : (
          <Pager page={page} onChange={turnTo} onTouch={() => setTouched(true)}>
            {tap =>
              pages.map((media, at) =>
                Math.abs(at - page) <= Number(isTouched) ? (
                  draw(media, at, tap)
                ) : (
                  <View key={media.id} style={mediaBox.square} />
                ),
              )
            }
          </Pager>
        )}
      </View>
      {pages.length > 1 && (
        <View style={styles.dots}>
          {pages.map(({ id }, at) => (
            <PageIndicator key={id} active={at === page} />
          ))}
        </View>
      )}
    </View>
  )
})

interface Playing {
  mediaList: PostMediaList
  shown?: PostMedia
  place: object
  ctrl?: AutoplayVideoController
  postId: string
}

/** Of a post in view, the video on the shown page plays. */
const usePlaying = ({ mediaList, shown, place, ctrl, postId }: Playing) =>
  useEffect(() => {
    if (mediaList.emptyVideo) return
    // Turning the page disposes of this reaction and makes a new one, which fires at once: it
    // stops what played here, then starts the newly shown video if the post is in view. Without a
    // controller the condition stays false, so a page turn only stops.
    return reaction(
      () => postId !== '' && ctrl?.visibleItemId === postId,
      isInView => {
        mediaList.stopPlayingAllVideo(place)
        if (isInView && shown?.isVideo) shown.play(place)
      },
      { fireImmediately: true },
    )
  }, [mediaList, shown, place, ctrl, postId])

/** Whether the list has moved slowly since the post came into it. */
const useSlowness = (ctrl?: AutoplayVideoController): boolean => {
  // Goes from false to true and never back, so details once drawn stay when the list speeds up
  // again. Without a controller it is true from the start.
  const [wasSlow, setSlow] = useState(!ctrl?.isFlying)
  useEffect(() => {
    if (!wasSlow)
      return when(
        () => !ctrl?.isFlying,
        () => setSlow(true),
      )
  }, [ctrl, wasSlow])
  return wasSlow
}

interface MediaPageProps extends PostMediaBlockProps {
  place: object
  media: PostMedia
  /** Both count from 0. */
  at: number
  page: number
  tap?: Tap
  isSeen: boolean
  onDeleted: () => void
}

const MediaPage = observer((props: MediaPageProps) => {
  const { mediaList, media, at, page, controls, autoplayCtrl, postId, setLikeToPost } = props
  // Outside a pager there is no `tap`, and handlers are used unwrapped.
  const { tap = run => run } = props
  // A single tap does something only on a photo, because a video handles it by playing or
  // stopping.
  const countTap = useTaps({
    onTap: media.isPhoto ? () => props.onPress?.(at) : undefined,
    onDoubleTap: setLikeToPost,
  })
  // A video started by hand makes its post the visible one for the autoplay controller. Stopping
  // doesn't change that, but both count as taps, so a double tap on a video can like the post.
  const play = (playing: boolean) => {
    if (playing && postId) autoplayCtrl?.setVisibleItemId(postId)
    countTap()
  }
  const item = (
    <PostMediaItem
      item={media}
      place={props.place}
      controls={controls}
      tap={tap}
      isSeen={props.isSeen}
      onPlay={play}
    />
  )
  const label = `${strings('common.photo')} ${at + 1}/${mediaList.list.length}`
  const remove = () => {
    controls?.onDelete(media.id)
    props.onDeleted()
  }
  // Only a photo outside an editor is wrapped here; a video brings its own touchable.
  return (
    <>
      {media.isPhoto && !controls ? (
        <Touchable aria-label={label} activeOpacity={1} onPress={tap(countTap)}>
          {item}
        </Touchable>
      ) : (
        item
      )}
      {(controls || mediaList.list.length > 1) && (
        <PageOverlay
          mediaList={mediaList}
          media={media}
          page={page + 1}
          onDelete={controls && tap(remove)}
          onReload={controls && tap(() => controls.onReloadMedia(media))}
        />
      )}
    </>
  )
})

const styles = StyleSheet.create({
  block: { marginTop: Theme.space8 },
  pages: { height: MEDIA_SIDE },
  dots: { flexDirection: 'row', justifyContent: 'center', marginTop: Theme.space8 },
})
