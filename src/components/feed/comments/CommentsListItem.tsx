/*
 * Draws one comment together with its answers, both in the same block of avatar, words and tools.
 * The answers are looked up in the controller's list at every render, and a flag on the comment
 * decides how many of them are drawn. Replies and the menu go through the controller, while likes,
 * the author's screen and the social status go through the application object. The components are
 * observers, so a change to an observable field that one of them reads redraws that component.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { AppText } from '../../../elements/AppText'
import { AvatarBlock } from '../../../elements/avatars/AvatarBlock'
import { SpaceAvatarDummy } from '../../../elements/avatars/SpaceAvatarDummy'
import { Icon } from '../../../elements/Icon'
import { leaving } from '../../../elements/leaving'
import { Touchable } from '../../../elements/Touchable'
import type { Comment } from '../../../models/feed/Comment'
import type { CommentsController } from '../../../models/feed/CommentsController'
import { strings } from '../../../translations'
import { animateNextLayout } from '../../../utils/animateNextLayout'
import { clipboardText } from '../../../utils/clipboardText'
import { Theme } from '../../../utils/theme'
import { LikesBlock } from '../social/LikesBlock'
import { showCommentMenu } from './commentActions'

/** So many answers show at first. Where there are more, the way to the others takes the next place. */
const FIRST_ANSWERS = 3

interface CommentProps {
  comment: Comment
  ctrl: CommentsController
}

/** A comment with its answers. */
export const CommentsListItem = observer(({ comment, ctrl }: CommentProps) => {
  // With five answers and the flag unset, slice(0, 3) draws three and the link follows them. Once
  // the flag is set, slice(0, undefined) draws all five and the link goes. With exactly three
  // answers there is no link, as nothing is held back.
  const answers = ctrl.list.getAnswers(comment.id)
  const showAll = () => {
    // Has to come before the flag changes, because the layout to be animated is the one which that
    // change brings about.
    animateNextLayout()
    // The flag lives on the comment and not in the state of this component, so the answers stay
    // open if the row is unmounted and later drawn again for the same object.
    comment.setShowFullAnswers(true)
  }
  return (
    <View>
      <CommentBlock comment={comment} ctrl={ctrl} />
      <View style={styles.answers}>
        {answers.slice(0, comment.showAllAnswers ? undefined : FIRST_ANSWERS).map(answer => (
          <CommentBlock key={answer.key} comment={answer} ctrl={ctrl} />
        ))}
        {answers.length > FIRST_ANSWERS && !comment.showAllAnswers && (
          <Touchable onPress={showAll} style={styles.more}>
            <AppText color={Theme.tintColor}>{strings('comment.show')}</AppText>
          </Touchable>
        )}
      </View>
    </View>
  )
})

const CommentBlock = observer(({ comment, ctrl }: CommentProps) => {
  const { authorSpace, authorName: name, authorSpaceId, isMine, notice, message } = comment
  // Read while rendering, so that the observer tracks it and the effect below runs again when
  // loading ends. A read inside the effect alone would not be tracked.
  const { loading } = ctrl.list
  // Each block asks for the status of its own comment, as a list of one, and only while the list
  // is not loading. Answers behind the link ask for theirs when they are first drawn. A new
  // comment object under the same key asks again.
  useEffect(() => {
    if (!loading) appProvider.application.getSocialStatus4EntitiesList([comment])
  }, [comment, loading])
  // Given to the avatar only if the comment is someone else's, has an author id and the author's
  // space is not deleted. A banned author can still be opened.
  const open = () => appProvider.application.navigateToSpaceScreen(authorSpaceId)
  // Reached by a long press on the message. A comment with a notice shows that in place of its
  // message, so there is nothing to copy then.
  const copy = () =>
    clipboardText(message, { title: strings('comment.copy'), message: strings('comment.copied') })
  return (
    <View style={[styles.comment, leaving(`comment ${comment.id}`)]}>
      <AvatarBlock
        image={authorSpace?.avatar}
        size="medium"
        isBlocked={authorSpace?.isBanned}
        isDeleted={authorSpace?.deleted}
        renderDummy={size => <SpaceAvatarDummy space={authorSpace} size={size} />}
        onPress={isMine || !authorSpaceId || authorSpace?.deleted ? undefined : open}
        label={name}
      />
      <View style={styles.texts}>
        <AppText numberOfLines={2} weight="700">
          {name}
        </AppText>
        {notice ? (
          <AppText color={Theme.grayIconColor}>{notice}</AppText>
        ) : (
          <Touchable
            accessible={false}
            role="none"
            focusable={false}
            activeOpacity={1}
            onLongPress={copy}
            style={styles.message}
          >
            <AppText lineHeight={18}>{message}</AppText>
          </Touchable>
        )}
        <Tools comment={comment} ctrl={ctrl} />
      </View>
    </View>
  )
})

/** When it was written, and what can be done with it. */
const Tools = observer(({ comment, ctrl }: CommentProps) => {
  const { id, isMine, notice, beenEdited, authorSpace } = comment
  // One's own comments have no reply link here, since the menu behind the dots offers replying.
  // Where the author's space is absent, the optional chaining gives undefined, which does not
  // stand in the way of a reply.
  const canReply = !isMine && !beenEdited && !authorSpace?.deleted
  // The date is there in every case. Likes, reply, the edited mark and the menu need an id that is
  // not empty and a comment without a notice.
  return (
    <View style={styles.tools}>
      <AppText color={Theme.grayIconColor}>{comment.dateInWords}</AppText>
      {id !== '' && !notice && (
        <>
          <LikesBlock
            lightAppearance
            item={comment}
            onToggle={() => appProvider.application.setEntityLike(comment)}
          />
          {canReply && (
            <Touchable onPress={() => ctrl.onReply(comment)} hitSlop={Theme.smallElementsHitSlop}>
              <AppText color={Theme.grayIconColor}>{strings('common.reply')}</AppText>
            </Touchable>
          )}
          {isMine && beenEdited && <AppText color={Theme.grayIconColor}>{strings('common.edited')}</AppText>}
          {isMine && (
            <Icon
              name="ellipsis"
              size={Theme.fontSize18}
              color={Theme.grayIconColor}
              onPress={() => showCommentMenu(comment, ctrl)}
            />
          )}
        </>
      )}
    </View>
  )
})

/**
 * Must stand above the styles, which call it while the module loads. The components further up
 * read the styles only when they render, so they may come first.
 */
const { aligned } = Theme

const styles = StyleSheet.create({
  comment: { flexDirection: 'row', gap: Theme.space12, paddingTop: aligned(10) },
  texts: { flex: 1, alignItems: 'flex-start' },
  message: { maxWidth: '100%' },
  tools: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: Theme.space16,
    // Room for a finger, half of it over the words.
    minHeight: aligned(44),
    marginTop: -aligned(7),
  },
  answers: { marginStart: aligned(50) },
  more: { alignSelf: 'flex-start', height: aligned(44), justifyContent: 'center' },
})
