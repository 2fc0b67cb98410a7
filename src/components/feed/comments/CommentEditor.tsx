/*
 * Draws the input under a list of comments, with a send button and, while a comment is answered or
 * edited, a banner that quotes it. The text, the chosen comment and the sending state all live in
 * the CommentsController, and this component keeps none of them. Sending either updates the edited
 * comment or adds a new one. After an addition at the end of the list, onAdded tells the parent,
 * once at the start and once more on success.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { AppText, textScale } from '../../../elements/AppText'
import { FormInputBlock } from '../../../elements/forms/FormInputBlock'
import { Icon } from '../../../elements/Icon'
import { Spinner } from '../../../elements/Spinner'
import { Touchable } from '../../../elements/Touchable'
import { type CommentsController, MAX_MESSAGE_LENGTH } from '../../../models/feed/CommentsController'
import { focusInput, keepsFocus } from '../../../platform/keyboard'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'

interface CommentEditorProps {
  ctrl: CommentsController
  /** Something new stands below all others. */
  onAdded: () => void
}

/** Where the user writes a comment, an answer, or another wording. */
export const CommentEditor = observer(({ ctrl, onAdded }: CommentEditorProps) => {
  const { comment, isEdit, message, messageField, onCommentUpdate, onMessageAdd, sending } = ctrl
  // appCtrl may be missing. Then the keyboard counts as hidden and the bottom padding stays
  // undefined.
  const { keyboardVisible = false, safeAreaInsets } = appProvider.application.model.appCtrl ?? {}
  // Whoever begins to answer or to edit goes on by writing.
  useEffect(() => {
    // Runs when a comment is chosen or replaced by another. Clearing it leaves the focus as it is.
    if (comment) focusInput(messageField.inputRef)
  }, [comment, messageField])
  // While a message is on its way nothing else can be sent, yet the field stays open for writing.
  // Sending with nothing valid in the field shows the grey button with its usual icon, and the
  // spinner comes only once the next message is valid.
  const isIdle = sending || !messageField.isValid
  // The next words are ready before the last ones have arrived.
  const isWaiting = sending && messageField.isValid
  // An edit changes a comment where it stands, so it never calls onAdded.
  const send = async () => {
    if (isEdit) await onCommentUpdate()
    else {
      // A new comment goes to the end, and an answer does so only in the last thread. If the last
      // root comment is 9, answering 12 with rootId 9 gives 9 and counts as last, while answering
      // root comment 7 gives 7 and does not. This is settled before adding starts, since that may
      // change the list.
      const isLast = !comment || (comment.rootId || comment.id) === ctrl.list.rootComments.at(-1)?.id
      // Not awaited here, so that the first onAdded comes at once instead of after the server's
      // reply. The second one below needs a truthy result.
      const adding = onMessageAdd()
      if (isLast) onAdded()
      // Others may have written meanwhile.
      if ((await adding) && isLast) onAdded()
    }
  }
  // The safe area's padding is dropped while the keyboard is visible, since the keyboard then
  // covers that edge. The length counter appears only above the limit: a message of exactly
  // MAX_MESSAGE_LENGTH shows none.
  return (
    <View style={[styles.editor, { paddingBottom: keyboardVisible ? 0 : safeAreaInsets?.bottom }]}>
      {comment && <Banner ctrl={ctrl} />}
      <View style={styles.row}>
        <FormInputBlock
          type="textarea"
          field={messageField}
          placeholder={isEdit ? undefined : strings('comment.add')}
          label={strings('comment.add')}
          autoCapitalize="sentences"
          autoCorrect
          disableAnimation
          minHeight={FIELD}
          wrapperStyle={styles.field}
          inputStyle={styles.input}
        />
        <View {...keepsFocus} style={styles.end}>
          {message.length > MAX_MESSAGE_LENGTH && (
            <AppText aria-live="polite" size={12} color={Theme.errorTextColor}>
              {`${message.length}/${MAX_MESSAGE_LENGTH}`}
            </AppText>
          )}
          <Touchable
            aria-label={strings('common.send')}
            aria-busy={sending}
            disabled={isIdle}
            onPress={send}
            style={[styles.send, isIdle && styles.idle]}
          >
            {isWaiting ? (
              <Spinner aria-hidden color={Theme.bgColor} />
            ) : (
              <Icon name="send" size={Theme.fontSize18} color={Theme.bgColor} />
            )}
          </Touchable>
        </View>
      </View>
    </View>
  )
})

/** The comment that is answered or edited. */
const Banner = observer(({ ctrl: { comment, onClear } }: { ctrl: CommentsController }) => (
  <View style={styles.banner}>
    <View style={styles.bar} />
    <View style={styles.quoted}>
      <AppText numberOfLines={2} weight="700">
        {comment?.authorName}
      </AppText>
      <AppText numberOfLines={1}>{comment?.message}</AppText>
    </View>
    <Icon name="close" size={Theme.fontSize14} color={Theme.grayIconColor} onPress={onClear} />
  </View>
))

const { aligned } = Theme

/**
 * Half the difference of the two heights is the button's bottom margin: (44 - 36) / 2 = 4 before
 * scaling. That centres it beside a single line, and as the row aligns to its end, it stays by the
 * last line when the field grows.
 */
const FIELD = aligned(44)
const SEND = aligned(36)

/** A long message scrolls after so many lines. */
const MOST_LINES = 5
/**
 * Follows the text scale as it is when the module loads. With a font size of 18, a scale of 1 and
 * a padding of 12, the input grows to 5 * 18 + 2 * 12 = 114 before it scrolls.
 */
const line = Theme.fontSize18 * textScale()

const styles = StyleSheet.create({
  editor: { borderTopWidth: 1, borderTopColor: Theme.bgColorLightGray, backgroundColor: Theme.bgColor },
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: Theme.space8,
    paddingVertical: aligned(4),
    paddingHorizontal: Theme.screenWidthPadding,
  },
  field: { flex: 1 },
  input: {
    maxHeight: MOST_LINES * line + 2 * Theme.space12,
    paddingVertical: Theme.space12,
    paddingHorizontal: 0,
    borderWidth: 0,
  },
  end: { alignItems: 'center', gap: aligned(4) },
  send: {
    width: SEND,
    height: SEND,
    marginBottom: (FIELD - SEND) / 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SEND / 2,
    backgroundColor: Theme.tintColor,
  },
  idle: { backgroundColor: Theme.textSecondaryGray },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    minHeight: aligned(48),
    paddingTop: aligned(4),
    paddingHorizontal: Theme.screenWidthPadding,
  },
  bar: {
    width: aligned(2),
    alignSelf: 'stretch',
    borderRadius: aligned(1),
    backgroundColor: Theme.greenColor,
  },
  quoted: { flex: 1, alignItems: 'flex-start' },
})
