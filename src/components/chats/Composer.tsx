/*
 * Draws the field in which a message is written or changed, along with its attachments and the
 * send button. What is typed lives in a draft kept under the id of the chat, not in the component,
 * so it is still there after leaving and coming back. The draft also tells whether a message is
 * being edited, and that decides whether sending makes a new message or changes the old one.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { Image, StyleSheet, type TextInputInstance, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText, LARGEST_TEXT, textScale } from '../../elements/AppText'
import { FormattedInput } from '../../elements/forms/FormattedInput'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import { textLook } from '../../elements/textLook'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { ChatDraft } from '../../models/chats/ChatDrafts'
import { focusInput, keepsFocus } from '../../platform/keyboard'
import { isRTL, strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { DraftAttachments } from './DraftAttachments'

const LINE = 20
const MOST_LINES = 5
/** Milliseconds within which many go on writing after they have sent something. */
const PAUSE = 3000

/** Where messages are written. What stands in it belongs to the chat and waits there. */
export const Composer = observer(({ chat }: { chat: ChatChannel }) => {
  const { model, showAttachmentMenu, sendChatMessage, editChatMessage } = appProvider.application
  const draft = model.chatDrafts.open(chat.id)
  const { edited, canSend, outlive, canTakeUp, takeUp } = draft
  // Becomes true when the message being edited is deleted meanwhile, for instance by its author on
  // another device.
  const isGone = edited !== undefined && chat.isDeleted(edited.id)
  // Done in an effect because it acts on the draft, which must not happen during a render.
  useEffect(() => {
    if (edited && isGone) outlive()
  }, [edited, isGone, outlive])
  // The wait begins when canTakeUp turns true, and typing alone does not start it afresh. If
  // canTakeUp turns false or the composer unmounts before the three seconds are over, the timer is
  // cleared and nothing is taken up.
  useEffect(() => {
    if (!canTakeUp) return
    const pause = setTimeout(takeUp, PAUSE)
    return () => clearTimeout(pause)
  }, [canTakeUp, takeUp])

  const send = () => {
    // Collected before the draft is cleared below, since afterwards there would be nothing left to
    // send.
    const attachments = draft.attachments.map(({ attachment }) => attachment)
    const written = draft.text.trim()
    // An edit passes on the text alone and returns before clear, so this function leaves the draft
    // as it is; void drops the result, as nothing here waits for it.
    if (edited) return void editChatMessage(chat, edited, written)
    sendChatMessage(chat, written, attachments)
    // Runs right after the sending was started, not after it has ended, so the field is free for
    // the next message at once.
    draft.clear()
  }
  // While a message is edited, the button for attachments gives way to a bar with the old text,
  // whose cross clears the draft. The send button appears as soon as the draft is not empty, but
  // stays pale and disabled until canSend allows it.
  return (
    <View style={styles.composer}>
      {edited && (
        <View style={styles.edited}>
          <Icon name="pen" size={Theme.fontSize14} color={Theme.tintColor} />
          <AppText numberOfLines={1} color={Theme.darkGreyColor} style={styles.editedText}>
            {edited.text}
          </AppText>
          <Icon name="close" size={Theme.fontSize14} color={Theme.grayIconColor} onPress={draft.clear} />
        </View>
      )}
      {draft.attachments.length > 0 && <DraftAttachments chat={chat} draft={draft} />}
      <View style={styles.row}>
        {!edited && (
          <Touchable
            aria-label={strings('common.attachments')}
            onPress={() => showAttachmentMenu(chat, draft)}
            style={styles.control}
          >
            <Icon name="clip" size={Theme.fontSize22} color={Theme.grayIconColor} />
          </Touchable>
        )}
        <Input draft={draft} />
        {!draft.isEmpty && (
          <View {...keepsFocus}>
            <Touchable
              aria-label={strings('message.send')}
              disabled={!canSend}
              onPress={send}
              style={[styles.control, !canSend && styles.idle]}
            >
              <Image source={ImageAssets.send_message_btn} style={styles.send} />
            </Touchable>
          </View>
        )}
      </View>
    </View>
  )
})

/** All that a letter draws anew. */
const Input = observer(({ draft }: { draft: ChatDraft }) => {
  // The text is read here and not in the render of the composer, which reads it just when sending.
  // That keeps the bar, the attachments and the buttons from depending on it directly.
  const { edited, text, setText } = draft
  const input = useRef<TextInputInstance>(null)
  // Whoever begins to change a message goes on by writing.
  useEffect(() => {
    // Runs again when another message is chosen for editing, but leaves the focus alone when
    // editing ends.
    if (edited) focusInput(input)
  }, [edited])
  return (
    <FormattedInput
      inputRef={input}
      multiline
      value={text}
      onChangeText={setText}
      maxFontSizeMultiplier={LARGEST_TEXT}
      placeholder={strings('chat.message.placeholder')}
      placeholderTextColor={Theme.grayIconColor}
      aria-label={strings('chat.message.placeholder')}
      style={[styles.input, isRTL && styles.rightToLeft]}
    />
  )
})

const { aligned } = Theme
/**
 * Used twice in the height of the input: one line of 20 and twice 12 make the least height of 44,
 * and five lines make 5 * 20 + 24 = 124, before aligned and the text scale enlarge them. Beyond
 * that the text scrolls inside the field. Change these numbers together.
 */
const PADDING = aligned(12)

const styles = StyleSheet.create({
  composer: { borderTopWidth: 1, borderTopColor: Theme.bg2GrayColor, backgroundColor: Theme.bgColor },
  edited: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
    paddingTop: Theme.space12,
  },
  editedText: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'flex-end', padding: aligned(8) },
  control: { width: aligned(44), height: aligned(44), alignItems: 'center', justifyContent: 'center' },
  idle: { opacity: 0.4 },
  send: { width: aligned(24), height: aligned(24), transform: [{ scaleX: isRTL ? -1 : 1 }] },
  input: {
    ...textLook({ size: 16 }),
    lineHeight: aligned(LINE),
    flex: 1,
    minHeight: aligned(44),
    maxHeight: MOST_LINES * aligned(LINE) * textScale() + PADDING * 2,
    paddingHorizontal: Theme.space14,
    paddingVertical: PADDING,
    borderRadius: aligned(22),
    backgroundColor: Theme.bg2GrayColor,
  },
  rightToLeft: { textAlign: 'right' },
})
