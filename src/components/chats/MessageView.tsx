/*
 * Draws one row of a chat: a bubble with pictures, files, link cards and text, and reactions and a
 * footer beneath it. The message first passes through what chatDrafts opens for the chat, then its
 * attachments are sorted into kinds. The letter, if there is one, decides the footer and which
 * actions open. Bubble turns that into a covered view, a long press or a plain view, and a
 * Touchable over the column takes the press on a lost message. System messages branch off early.
 */
import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { covered } from '../../elements/covered'
import { Icon } from '../../elements/Icon'
import { leaving } from '../../elements/leaving'
import { Touchable } from '../../elements/Touchable'
import { useHold } from '../../elements/useHold'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { MessageRow } from '../../models/chats/chatRows'
import type { ChatView } from '../../models/chats/requestChatRules'
import { strings } from '../../translations'
import { localizedDateToTime } from '../../utils/dates'
import { Theme } from '../../utils/theme'
import { ChannelGallery } from './ChannelGallery'
import { ChatAvatar } from './ChatAvatar'
import { CustomUrlPreview } from './CustomUrlPreview'
import { FileAttachment } from './FileAttachment'
import { LinkedText } from './LinkedText'
import { ReactionsRow } from './ReactionsRow'

interface MessageViewProps extends Omit<MessageRow, 'kind' | 'id'>, Pick<ChatView, 'showsNames' | 'avatars'> {
  chat: ChatChannel
  /** Nobody acts on the messages of somebody who is banned. */
  isActive: boolean
}

/** Android's users know no menu of a message. */
const hasActions = Platform.OS !== 'android'

/** One message with whatever belongs to it. */
export const MessageView = observer((props: MessageViewProps) => {
  const { chat, isOwn, place, letter, showsNames, avatars, isActive } = props
  const { model, navigateToSpaceScreen, showChatPictures, showMessageActions, showLetterActions } =
    appProvider.application
  // The result stands in for props.message from here on: the bubble, the gallery and
  // showMessageActions all work on it, while SystemMessage is given the props as they came.
  const message = model.chatDrafts.open(chat.id).withChange(props.message)
  const { attachments = [], text = '', user, created_at = '' } = message
  if (message.type === 'system') return <SystemMessage {...props} />

  // A scraped link can itself be of type image, so og_scrape_url decides first: such an attachment
  // becomes a card and stays out of the gallery. Files go by asset_url alone, whatever their type.
  const links = attachments.filter(({ og_scrape_url }) => og_scrape_url)
  const pictures = attachments.filter(({ type, og_scrape_url }) => type === 'image' && !og_scrape_url)
  const files = attachments.filter(({ asset_url }) => asset_url)
  // The bottom message of a group, or one that stands alone, carries what is shown once: avatar,
  // time and tightened corner. Rows above it keep an empty avatar column, so their bubbles line
  // up.
  const isLast = place === 'bottom' || place === 'single'
  // Without a letter this is false. With one, any state other than 'sending' counts as lost, also
  // a state that is added later.
  const isLost = letter !== undefined && letter.state !== 'sending'
  const spaceId = user?.profile_space_id ?? ''
  const openActions = () => {
    if (letter) showLetterActions(letter)
    else showMessageActions(chat, message)
  }
  // A lost letter opens its actions on every platform, even where isActive is false. Any other
  // message needs all three conditions: on Android hasActions is false, so an ordinary message
  // gets undefined there and Bubble draws a plain view. A letter still being sent gets undefined
  // on iOS too.
  const onActions = isLost || (hasActions && isActive && !letter) ? openActions : undefined
  return (
    <View style={[styles.row, isOwn && styles.own, isLast && styles.last, leaving(`message ${message.id}`)]}>
      {!isOwn && avatars !== 'none' && (
        <View style={styles.avatar}>
          {isLast && (
            <ChatAvatar
              image={user?.image}
              name={user?.name}
              onPress={avatars === 'links' && spaceId ? () => navigateToSpaceScreen(spaceId) : undefined}
            />
          )}
        </View>
      )}
      <View style={[styles.column, isOwn && styles.ownColumn]}>
        <Bubble
          isLost={isLost}
          onActions={onActions}
          style={[
            styles.bubble,
            (pictures.length > 0 || links.length > 0) && styles.wide,
            isLost && styles.lost,
            isOwn && styles.ownBubble,
            isLast && (isOwn ? styles.ownEnd : styles.end),
          ]}
        >
          {pictures.length > 0 && (
            <ChannelGallery
              pictures={pictures}
              isOwn={isOwn}
              place={place}
              hasText={text !== ''}
              onPress={index => showChatPictures(message, index)}
              onLongPress={onActions}
            />
          )}
          {files.map(file => (
            <FileAttachment key={file.asset_url} file={file} onLongPress={onActions} />
          ))}
          {links.map(link => (
            <CustomUrlPreview key={link.og_scrape_url} link={link} onLongPress={onActions} />
          ))}
          {text !== '' && <LinkedText text={text} size={16} lineHeight={21} style={styles.text} />}
        </Bubble>
        {message.latest_reactions?.length ? <ReactionsRow message={message} /> : null}
        {letter ? (
          <View style={styles.footer}>
            <Icon
              name={isLost ? 'warning' : 'clock'}
              size={Theme.fontSize12}
              color={isLost ? Theme.errorTextColor : Theme.grayIconColor}
            />
            {isLost && (
              <AppText size={12} color={Theme.errorTextColor}>
                {strings('message.unsent')}
              </AppText>
            )}
          </View>
        ) : (
          isLast && (
            <View style={styles.footer}>
              {!isOwn && showsNames && user?.name ? (
                <AppText numberOfLines={1} weight="600" style={styles.name}>
                  {user.name}
                </AppText>
              ) : null}
              <AppText numberOfLines={1} color={Theme.grayIconColor} style={styles.time}>
                {localizedDateToTime(created_at)}
              </AppText>
            </View>
          )
        )}
        {isLost && (
          <Touchable
            aria-label={text || strings('message.unsent')}
            hitSlop={NO_SLOP}
            onPress={openActions}
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
    </View>
  )
})

interface BubbleProps extends PropsWithChildren {
  isLost: boolean
  onActions?: () => void
  style: StyleProp<ViewStyle>
}

/**
 * A message that was not sent is one button, which lies over its pictures, its files and what is said of it. Any other
 * knows at most the long press, and must not weigh on its list.
 */
const Bubble = ({ isLost, onActions, style, children }: BubbleProps) => {
  // The press needs no handler in this branch, since MessageView lays a Touchable over the whole
  // column, with bubble, reactions and footer under it.
  if (isLost)
    return (
      <View style={style}>
        <View {...covered(true)}>{children}</View>
      </View>
    )
  if (!onActions) return <View style={style}>{children}</View>
  return (
    <Held onHold={onActions} style={style}>
      {children}
    </Held>
  )
}

interface HeldProps extends PropsWithChildren {
  onHold: () => void
  style: StyleProp<ViewStyle>
}

/**
 * A component of its own, because useHold is a hook and may not be called conditionally inside
 * Bubble. When onActions comes or goes, React sees another component type and mounts the children
 * anew, so state kept inside them is lost.
 */
const Held = ({ onHold, style, children }: HeldProps) => {
  const { responder } = useHold(onHold)
  return (
    <View {...responder} style={style}>
      {children}
    </View>
  )
}

const events: Record<string, string> = {
  'members.added': 'chat.member.add',
  'members.removed': 'chat.member.delete',
}

const SystemMessage = ({ message: { event = '', text, user } }: MessageViewProps) => {
  // With 'members.added' and a user named Ann the line is "Ann" and the translated phrase; without
  // a name, trim removes the leading space. An event that the table lacks shows the message's own
  // text.
  const key = events[event]
  return (
    <AppText color={Theme.grayIconColor} style={styles.system}>
      {key ? `${user?.name ?? ''} ${strings(key)}`.trim() : text}
    </AppText>
  )
}

const { aligned } = Theme
const NO_SLOP = { top: 0, bottom: 0, left: 0, right: 0 }

/**
 * Order counts where these are combined: ownBubble follows bubble to replace its background. The
 * corners and margins named start and end swap sides in right-to-left languages. The avatar's
 * bottom margin lifts it off the foot of the row, where the footer stands.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingHorizontal: Theme.screenWidthPadding,
    paddingTop: aligned(3),
  },
  own: { justifyContent: 'flex-end' },
  last: { paddingBottom: Theme.space12 },
  avatar: { width: aligned(40), marginEnd: aligned(8), marginBottom: aligned(24) },
  column: { maxWidth: '78%', alignItems: 'flex-start' },
  ownColumn: { alignItems: 'flex-end' },
  /** A long address breaks instead of leaving the screen. */
  bubble: {
    maxWidth: '100%',
    overflow: 'hidden',
    borderRadius: aligned(16),
    backgroundColor: Theme.bg2GrayColor,
  },
  /** High enough for a finger. */
  lost: { minHeight: aligned(44), justifyContent: 'center' },
  /** As wide as pictures and cards are. */
  wide: { width: aligned(256) },
  ownBubble: { backgroundColor: Theme.lightBlueBgColor },
  end: { borderBottomStartRadius: aligned(4) },
  ownEnd: { borderBottomEndRadius: aligned(4) },
  text: { paddingHorizontal: aligned(12), paddingVertical: aligned(8) },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: aligned(6),
    maxWidth: '100%',
    marginTop: aligned(6),
  },
  name: { flexShrink: 1, marginEnd: aligned(9) },
  /** Whole, however short the message above it is. */
  time: { flexShrink: 0 },
  system: { margin: Theme.space12, textAlign: 'center' },
})
