import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { AppText, TextPart } from '../../../elements/AppText'
import { Touchable } from '../../../elements/Touchable'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'

interface CommentInNewsListProps {
  /** The post's id. */
  entityId: string
  onPress: () => unknown
}

/** The first thing that was said about a post. */
export const CommentInNewsList = observer(({ entityId, onPress }: CommentInNewsListProps) => {
  const comment = appProvider.application.model.entityComments.get(entityId)?.firstComment
  if (!comment) return null
  return (
    <Touchable onPress={onPress} style={styles.block}>
      <AppText weight="700">{`${comment.authorName} `}</AppText>
      <AppText color={Theme.darkGreyColor}>
        {comment.showFullMessage ? comment.message : comment.messageShort}
        {comment.shouldCutMessage && !comment.showFullMessage && (
          <TextPart
            role="button"
            color={Theme.grayIconColor}
            onPress={() => comment.setShowFullMessage(true)}
          >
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
