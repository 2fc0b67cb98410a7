/*
 * Draws one post as a card: its header, for a repost also the header of the original, and then
 * either the content with its counters or a notice that the reposted post is gone. Each render
 * joins the props and the page's space into one PostContext, which the menu, the opening of media,
 * the repost button and the deletion all work from. Taps on the card and on its text go to one
 * counter, and a double tap likes the post.
 */
import { observer } from 'mobx-react-lite'
import { Image, StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { leaving } from '../../elements/leaving'
import { hitSlopAround, Touchable } from '../../elements/Touchable'
import { useTaps } from '../../elements/useTaps'
import type { AutoplayVideoController } from '../../models/feed/AutoplayVideoController'
import { strings } from '../../translations'
import { withMark } from '../../translations/withMark'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { PostMediaBlock } from './media/PostMediaBlock'
import { NewsListItemHeader } from './NewsListItemHeader'
import {
  confirmDeletion,
  hasAdminRules,
  likeOnce,
  openMedia,
  type PostContext,
  showPostMenu,
} from './postActions'
import { CommentInNewsList } from './social/CommentInNewsList'
import { LikesBlock } from './social/LikesBlock'
import { SocialPill } from './social/SocialPill'
import { PostLinkPreviews } from './text/PostLinkPreviews'
import { TruncatedDescription } from './text/TruncatedDescription'

/** Between two posts. */
export const NEWS_SEPARATOR_HEIGHT = Theme.space24

/**
 * Callers give the id of the page's space instead of pageSpace, which the component looks up
 * itself. Everything else here except spaceId also travels on in the context.
 */
interface NewsListItemProps extends Omit<PostContext, 'pageSpace'> {
  /** On whose page the post is shown. */
  spaceId?: string
  /** Of the list that the post stands in. */
  autoplayCtrl?: AutoplayVideoController
  /** How much of a long text is shown. */
  descriptionLines?: number
}

/** A post, wherever posts are shown. */
export const NewsListItem = observer(({ spaceId, ...props }: NewsListItemProps) => {
  const { item, autoplayCtrl, descriptionLines } = props
  const { originalPost, content } = item
  const { spaces } = appProvider.application.model
  // If no space is found, the header falls back to the post's own. The id itself is still needed
  // below: with any spaceId the post's header cannot be pressed, while the original's header is
  // blocked only if its space is the open page. On page 5, a repost of a post from space 8 still
  // leads to 8.
  const context: PostContext = { ...props, pageSpace: spaces.get(spaceId ?? '') }
  // The text gets this same function as its onPress, so taps on it and on the rest of the card are
  // counted in one place. A double tap goes through likeOnce, whereas the like button calls
  // setLike4Post.
  const countTap = useTaps({ onDoubleTap: () => likeOnce(item) })
  // The keys carry the post's id, so when this card is given another post, the text and the media
  // are mounted afresh and keep no state of the previous one. Their prefixes keep the two
  // siblings' keys apart.
  return (
    // Gets the taps that no control inside has taken.
    <View
      onStartShouldSetResponder={() => true}
      onResponderRelease={countTap}
      style={[styles.card, leaving(`post ${item.id}`)]}
    >
      <NewsListItemHeader
        item={item}
        space={context.pageSpace}
        unClickable={spaceId !== undefined}
        onMenuPress={() => showPostMenu(context)}
      />
      {item.isRepost && originalPost && (
        <NewsListItemHeader isOriginal item={originalPost} unClickable={spaceId === originalPost.space?.id} />
      )}
      {item.isRepostBlockedOrDeleted ? (
        <GoneBlock context={context} />
      ) : (
        <>
          {content.description !== '' && (
            <TruncatedDescription
              key={`text ${item.id}`}
              description={content.description}
              mentions={content.mentions}
              maxLines={descriptionLines}
              onPress={countTap}
              style={styles.text}
            />
          )}
          <PostMediaBlock
            key={`media ${item.id}`}
            mediaList={content.media}
            autoplayCtrl={autoplayCtrl}
            postId={item.id}
            onPress={page => openMedia(context, page)}
            setLikeToPost={() => likeOnce(item)}
          />
          <PostLinkPreviews item={content} />
          <SocialRow context={context} />
          <CommentInNewsList
            post={item}
            onPress={() => appProvider.application.navigateToCommentedUsersList(item)}
          />
        </>
      )}
    </View>
  )
})

/** A repost's counters are its own. */
const SocialRow = observer(({ context: { item, pageSpace } }: { context: PostContext }) => {
  // These are called without their object, so they must not depend on `this`. Likes have two
  // actions: onToggle changes the user's like, and onPress opens the list of those who liked. The
  // page's space is handed to the choice of where to repost.
  const { navigateToLikedUsersList, navigateToCommentsScreen, setLike4Post } = appProvider.application
  return (
    <View style={styles.social}>
      <LikesBlock
        item={item}
        onToggle={() => setLike4Post(item)}
        onPress={() => navigateToLikedUsersList(item.id)}
      />
      <SocialPill
        glyph={commentGlyph}
        count={item.commentsCount}
        label={strings('common.comment')}
        onPress={() => navigateToCommentsScreen(item.id)}
      />
      <SocialPill
        glyph={repostGlyph}
        count={item.repostsCount}
        label={strings('common.reposts')}
        onPress={() => item.showChoosePlaceForRepostModal(pageSpace)}
      />
    </View>
  )
})

/** What was reposted is not to be seen any more. Whoever may delete the repost is offered that. */
const GoneBlock = observer(({ context }: { context: PostContext }) => (
  <View style={styles.gone}>
    <Image source={ImageAssets.lock} style={styles.lock} />
    <AppText style={styles.goneText}>{strings('post.error')}</AppText>
    {hasAdminRules(context) && (
      <Touchable onPress={() => confirmDeletion(context)} hitSlop={hitSlopAround(undefined, LINE)}>
        <AppText lineHeight={LINE} color={Theme.tintColor}>
          {withMark(strings('post.delete'), '?')}
        </AppText>
      </Touchable>
    )}
  </View>
))

/**
 * Made once for all posts: React skips an element that is the same object as in the last render.
 * The colours are therefore read when the module loads.
 */
const commentGlyph = <Icon name="comment" size={Theme.fontSize18} color={Theme.blueGrayIconColor} />
const repostGlyph = <Icon name="repost" size={Theme.fontSize18} color={Theme.blueGrayIconColor} />

const { aligned } = Theme

/**
 * Both the line height of the delete link and the height given to hitSlopAround, which have to
 * agree for the touch area to fit the text.
 */
const LINE = 18

/**
 * The card has no padding at the sides, so that each part sets its own: text and counters are
 * indented here, and the media block gets no indent from the card.
 */
const styles = StyleSheet.create({
  card: { marginBottom: NEWS_SEPARATOR_HEIGHT },
  text: { marginTop: Theme.space12, paddingHorizontal: Theme.space16 },
  social: {
    flexDirection: 'row',
    gap: Theme.space12,
    marginTop: Theme.space8,
    paddingHorizontal: Theme.space16,
  },
  gone: { alignItems: 'center', paddingVertical: Theme.space24, gap: Theme.space12 },
  lock: { width: aligned(68), height: aligned(68) },
  goneText: { textAlign: 'center' },
})
