/*
 * Shows the attachments of a draft as a strip of square tiles that scrolls sideways. Each tile
 * follows its own upload: a veil with progress while it runs, a button to try again when it has
 * failed, and the bare tile once it has an address. The strip also scrolls by itself, to what was
 * just added and to the first upload that failed, so its computed offsets have to match the tile
 * size and gap in the styles.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { Platform, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Icon } from '../../elements/Icon'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { ChatDraft } from '../../models/chats/ChatDrafts'
import type { DraftAttachment } from '../../models/chats/DraftAttachment'
import { isRTL, strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** Browsers count backwards from where an Arabic row begins. */
const FORWARD = isRTL && Platform.OS === 'web' ? -1 : 1

interface Props {
  chat: ChatChannel
  draft: ChatDraft
}

/** What goes along with the next message. */
export const DraftAttachments = observer(({ chat, draft }: Props) => {
  const strip = useRef<ScrollViewInstance>(null)
  // The width of the content at the last measurement. It is a ref because changing it must not
  // cause another render.
  const length = useRef(0)
  const failed = draft.attachments.findIndex(attachment => attachment.failed)
  // Counts whole tiles with their gaps, so a failure at index 2 lies two tiles and two gaps along.
  // findIndex gives -1 when nothing has failed, and Math.max turns that into the offset 0.
  const failedAt = Math.max(failed, 0) * (SIZE + GAP)
  // The message waits for it, and nobody would know why.
  useEffect(() => {
    // Compares with 0 because the first attachment has the index 0, which a plain truth check
    // would pass over.
    if (failed >= 0) strip.current?.scrollTo({ x: FORWARD * failedAt })
  }, [failed, failedAt])
  /** Of several that come at once the first, which is often still on its way. */
  const showNewest = (width: number) => {
    // Scrolls on growth alone. If the content grows from 200 to 368, the strip moves to 200, about
    // where the first new tile begins, or to -200 where FORWARD is -1. On the first measurement
    // the old width is 0, so the offset of the failed tile is used instead.
    if (width > length.current) strip.current?.scrollTo({ x: FORWARD * (length.current || failedAt) })
    // Noted after shrinking too; otherwise an attachment added after a removal might not exceed
    // the old width and would stay out of sight.
    length.current = width
  }
  // The media url is the key of a tile, so the same url must not stand twice in a draft. Taps are
  // handled while the keyboard is open, so removing or retrying does not first close it.
  return (
    <ScrollView
      ref={strip}
      horizontal
      keyboardShouldPersistTaps="handled"
      onContentSizeChange={showNewest}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {draft.attachments.map(attachment => (
        <Attachment
          key={attachment.media.url}
          attachment={attachment}
          onRemove={() => draft.detach(attachment)}
          onRetry={() => appProvider.application.uploadAttachment(chat, attachment)}
        />
      ))}
    </ScrollView>
  )
})

interface AttachmentProps {
  attachment: DraftAttachment
  onRemove(): void
  onRetry(): unknown
}

const Attachment = observer(({ attachment, onRemove, onRetry }: AttachmentProps) => {
  // Progress is read in this observer, so a step of one upload redraws its own tile and not the
  // whole strip.
  const { media, isPicture, address, failed, progress } = attachment
  // A tile without an address is still uploading or has failed. Progress is a fraction, so 0.25
  // makes the bar 25% wide. The remove button lies outside the veil and works in every state.
  return (
    <View style={styles.attachment}>
      {isPicture ? (
        <FastImageWithIndicator source={{ uri: media.url }} style={styles.fill} />
      ) : (
        <View style={[styles.fill, styles.file]}>
          <Icon name="clip" size={Theme.fontSize18} color={Theme.tintColor} />
          <AppText numberOfLines={2} size={10} style={styles.name}>
            {media.filename}
          </AppText>
        </View>
      )}
      {!address && (
        <View style={styles.veil}>
          {failed ? (
            <Icon
              name="reload"
              size={Theme.fontSize20}
              color={Theme.errorTextColor}
              aria-label={strings('common.refresh')}
              onPress={onRetry}
            />
          ) : (
            <>
              <Spinner />
              <View style={[styles.sent, { width: `${progress * 100}%` }]} />
            </>
          )}
        </View>
      )}
      <View style={styles.remove}>
        <Touchable aria-label={strings('common.delete')} hitSlop={REMOVE_AREA} onPress={onRemove}>
          <Icon name="close_in_circle" size={Theme.fontSize18} color={Theme.darkGreyColor} />
        </Touchable>
      </View>
    </View>
  )
})

const { aligned } = Theme
/**
 * SIZE and GAP also go into the scroll offset above, so a tile or gap with another measure in the
 * styles would make the strip stop at the wrong place.
 */
const SIZE = aligned(72)
const GAP = Theme.space12
/** Towards the picture, since the next one is near. */
const REMOVE_AREA = { top: aligned(12), right: aligned(6), bottom: aligned(15), left: aligned(21) }

/**
 * The remove button sticks out over the corner of its tile, and the padding at the top of the row
 * gives it room inside the scrolling area.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  row: { gap: GAP, paddingHorizontal: Theme.screenWidthPadding, paddingTop: Theme.space18 },
  attachment: { width: SIZE, height: SIZE },
  fill: { width: SIZE, height: SIZE, borderRadius: aligned(10) },
  file: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: aligned(4),
    backgroundColor: Theme.bg2GrayColor,
  },
  name: { paddingHorizontal: aligned(4), textAlign: 'center' },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(10),
    overflow: 'hidden',
    backgroundColor: Theme.bgColorOpacity,
  },
  /** How much of it has left. */
  sent: { position: 'absolute', start: 0, bottom: 0, height: aligned(3), backgroundColor: Theme.tintColor },
  remove: {
    position: 'absolute',
    top: aligned(-6),
    end: aligned(-6),
    borderRadius: aligned(10),
    backgroundColor: Theme.bgColor,
  },
})
