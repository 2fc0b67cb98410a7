/*
 * Draws the scrolling body of the post editor: the description field first, then the post's media,
 * then its link previews. The scroll view reports its own height, and that height sets how tall
 * the field must be while nothing follows it. The number of media ids drives a scroll to the end
 * when it grows. The field takes its marked text and its cursor from the form's mention
 * controller, while its value belongs to the description field.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet } from 'react-native'
import { TextPart } from '../../../elements/AppText'
import { FormInputBlock } from '../../../elements/forms/FormInputBlock'
import type { PostCreateOrEditForm } from '../../../models/feed/PostCreateOrEditForm'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { PostMediaBlock } from '../media/PostMediaBlock'
import { PostLinkPreviews } from '../text/PostLinkPreviews'

/** What is written: a text that fills the screen, until photos, videos and links follow it. */
export const PostEditFormView = observer(({ form }: { form: PostCreateOrEditForm }) => {
  const { post, soundCtrl, onDeleteMedia, onReloadPostMedia } = form
  // Zero until the first layout reports the real height, which redraws the field.
  const [height, setHeight] = useState(0)
  const isText = post.media.isEmpty && !post.hasUrls
  const view = useRef<ScrollViewInstance>(null)
  const count = post.media.ids.length
  // Starts at the present count, so opening a post that already has photos doesn't scroll. It is a
  // ref because a change of it needs no redraw.
  const lastCount = useRef(count)
  useEffect(() => {
    // Below a long text nobody would see that a photo has come.
    if (count > lastCount.current) view.current?.scrollToEnd()
    // Also follows deletions: after going from 3 to 2, a new photo makes 3 again and scrolls.
    lastCount.current = count
  }, [count])
  return (
    <ScrollView
      ref={view}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      contentContainerStyle={styles.content}
    >
      <PostText form={form} minHeight={isText ? height - 2 * MARGIN : 0} />
      <PostMediaBlock
        mediaList={post.media}
        controls={{ onDelete: onDeleteMedia, onReloadMedia: onReloadPostMedia, soundCtrl, repeat: false }}
      />
      <PostLinkPreviews item={post} />
    </ScrollView>
  )
})

interface PostTextProps {
  form: PostCreateOrEditForm
  minHeight: number
}

const PostText = observer(({ form, minHeight }: PostTextProps) => {
  const { descriptionField, mentionCtrl } = form
  // A defined cursor is imposed on the input as an empty selection. Any selection change then
  // calls `setCursor()` without a value.
  const { cursor, parts, setCursor } = mentionCtrl
  return (
    <FormInputBlock
      type="textarea"
      autofocus
      disableAnimation
      field={descriptionField}
      placeholder={`${strings('post.description.add')} (${strings('common.required')})`}
      autoCapitalize="sentences"
      autoCorrect
      textarea={{ scrollEnabled: false }}
      displayText={parts.map(({ val, isMarked, startOffset }) =>
        isMarked ? (
          <TextPart key={startOffset} color={Theme.tintColor}>
            {val}
          </TextPart>
        ) : (
          val
        ),
      )}
      selection={cursor === undefined ? undefined : { start: cursor, end: cursor }}
      onSelectionChange={() => setCursor()}
      minHeight={minHeight}
      inputStyle={styles.input}
    />
  )
})

/**
 * Pads the content above and below, hence the `2 * MARGIN` taken off the height: the field and
 * both paddings together just fill the screen.
 */
const MARGIN = Theme.space12

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingVertical: MARGIN },
  input: { paddingVertical: Theme.space8, borderWidth: 0 },
})
