/*
 * Pages through the photos and videos of one post on a dark screen, beginning at the page the
 * route names. The page number in state decides which dot is lit, which pages have their media
 * mounted and whether the header gets a picture for its menu. Playback is steered through the
 * post's own media model, on a turn of the page and again on leaving.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { StatusBar, StyleSheet, View } from 'react-native'
import { MEDIA_SIDE, mediaBox } from '../../components/feed/media/mediaBox'
import { PostMediaItem } from '../../components/feed/media/PostMediaItem'
import { SpaceAvatar } from '../../components/spaces/SpaceAvatar'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { Icon } from '../../elements/Icon'
import { PageIndicator } from '../../elements/PageIndicator'
import { Pager } from '../../elements/Pager'
import { Screen } from '../../elements/Screen'
import type { News } from '../../models/feed/News'
import type { PostMedia } from '../../models/feed/PostMedia'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'

interface AttachmentsParams {
  post: News
  /** The author, if not that of the post. */
  space?: Space
  /** The page to begin with, counted from 0. */
  index: number
}

/** The photos and videos of a post on the whole screen. */
export const PostAttachmentsScreen = observer(() => {
  // The fallback applies when the route gives no space. If the post has none either, nothing but
  // the dark background is drawn.
  const { post, space = post.space, index } = useRoute().params as AttachmentsParams
  const pages = post.media.list
  // The index counts at the first render; after that turnTo alone moves the page. On page 3 the
  // media of pages 2, 3 and 4 are mounted, while the other pages keep their empty squares so that
  // the positions in the pager stay right.
  const [page, setPage] = useState(index)
  // Undefined for a post without media or an index past the end, so the header then gets no
  // picture.
  const shown = pages[page]
  // Only the cleanup does anything: it stops the videos when the screen goes away or is given
  // another post.
  useEffect(() => () => post.media.stopPlayingAllVideo(), [post])

  const turnTo = (next: number) => {
    // A report of the page already shown would otherwise stop its video and start it again.
    if (next === page) return
    // Stopping must come before playing, as it covers all videos of the post and would silence the
    // one just started.
    post.media.stopPlayingAllVideo()
    const media = pages[next]
    if (media?.isVideo) media.play(post)
    setPage(next)
  }
  // The gradients are drawn over the pager, so pointerEvents="none" is needed to let swipes and
  // taps through to it. The header comes after them and keeps its icons within reach.
  return (
    <Screen safearea style={styles.screen}>
      <StatusBar barStyle="light-content" />
      {space && (
        <>
          <View style={styles.content}>
            <View style={styles.pages}>
              <Pager page={page} onChange={turnTo}>
                {tap =>
                  pages.map((media, at) => (
                    <View key={media.id} style={mediaBox.square}>
                      {Math.abs(at - page) < 2 && <PostMediaItem item={media} place={post} tap={tap} />}
                    </View>
                  ))
                }
              </Pager>
            </View>
            <View style={styles.dots}>
              {pages.map(({ id }, at) => (
                <PageIndicator key={id} active={at === page} style={styles.dot} />
              ))}
            </View>
          </View>
          <View pointerEvents="none" style={StyleSheet.absoluteFill}>
            <GradientOverlay appearance="dualColors" style={[styles.shade, styles.top]} />
            <GradientOverlay appearance="dualColorsBottom" style={[styles.shade, styles.bottom]} />
          </View>
          <Header post={post} space={space} picture={shown?.isPhoto ? shown : undefined} />
        </>
      )}
    </Screen>
  )
})

interface HeaderProps {
  post: News
  space: Space
  /** On the screen now. */
  picture?: PostMedia
}

/**
 * The ellipsis appears for a photo alone, since the screen passes no picture while a video is
 * shown. The menu gets the address and the MIME type of that photo.
 */
const Header = observer(({ post, space, picture }: HeaderProps) => (
  <View style={styles.header}>
    <SpaceAvatar space={space} size="medium" />
    <View style={styles.texts}>
      <AppText numberOfLines={1} size={16} weight="600" color={Theme.bgColor}>
        {space.name}
      </AppText>
      <AppText numberOfLines={1} size={13} weight="500" color={Theme.bgColor}>
        {post.dateFormatted}
      </AppText>
    </View>
    {picture && (
      <Icon
        name="ellipsis"
        size={17}
        color={Theme.bgColor}
        onPress={() => appProvider.application.showPictureMenu(picture.url, picture.mimeType)}
      />
    )}
    <Icon
      name="close"
      size={18}
      color={Theme.bgColor}
      onPress={() => appProvider.application.navigateBack()}
    />
  </View>
))

const { aligned } = Theme

/**
 * The wide gap of the header keeps its icons apart. The texts take back Theme.space16 of it on
 * their start side, which brings the name closer to the avatar.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: Theme.mainDark },
  content: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  pages: { height: MEDIA_SIDE },
  dots: { flexDirection: 'row', justifyContent: 'center', marginTop: Theme.space20 },
  dot: { backgroundColor: Theme.bgColor },
  shade: { position: 'absolute', start: 0, end: 0, height: aligned(120) },
  top: { top: 0 },
  bottom: { bottom: 0 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: aligned(27),
    marginTop: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  texts: { flex: 1, alignItems: 'flex-start', marginStart: -Theme.space16 },
})
