/*
 * Shows a post's first comment in the feed: the author's name, then the message on a line of its
 * own, cut or whole. Whether it is unfolded is kept in the comment's model, not here, so a tap on
 * the "more" part calls the model's setter and the observer draws the full message. Taps on the
 * name and on the rest of the block both run onPress.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { AppText, TextPart } from '../../../elements/AppText'
import { Touchable } from '../../../elements/Touchable'
import type { News } from '../../../models/feed/News'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'

interface CommentInNewsListProps {
  post: News
  onPress: () => unknown
}

/** The first thing that was said about a post. */
export const CommentInNewsList = observer(({ post, onPress }: CommentInNewsListProps) => {
  const comment = post.comments?.firstComment
  if (!comment) return null
  // Read inside the observer, so a change to any of these redraws the block. The setter is taken
  // off its object and has to work without "this".
  const { authorName, message, messageShort, shouldCutMessage, showFullMessage, setShowFullMessage } = comment
  return (
    // A screen reader finds the links inside.
    <Touchable accessible={false} role="none" focusable={false} onPress={onPress} style={styles.block}>
      <AppText color={Theme.darkGreyColor}>
        {authorName !== '' && (
          <TextPart role="link" weight="700" color={Theme.mainDark} onPress={onPress}>
            {authorName}
          </TextPart>
        )}
        {`\n${showFullMessage ? message : messageShort}`}
        {shouldCutMessage && !showFullMessage && (
          <TextPart role="link" color={Theme.grayIconColor} onPress={() => setShowFullMessage(true)}>
            {` ...${strings('common.more')}`}
          </TextPart>
        )}
      </AppText>
    </Touchable>
  )
})

const styles = StyleSheet.create({
  block: { marginTop: Theme.space12, paddingHorizontal: Theme.space16, alignItems: 'flex-start' },
})
