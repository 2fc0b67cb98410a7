/*
 * Draws one chat as a row of fixed height: its picture, one or more title lines, perhaps the last
 * message, and at the side the time and the number of unread messages. All of it is read from the
 * chat while rendering under observer, so the row follows changes of the observable chat by
 * itself. A press is passed to the owner of the list, unless the keyboard is open.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Counter } from '../../elements/Counter'
import { Touchable } from '../../elements/Touchable'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import { getChatTitle } from '../../models/chats/chatTitles'
import { dismissKeyboard } from '../../platform/keyboard'
import { strings } from '../../translations'
import { today } from '../../utils/currentTime'
import { dayToWords, isDatesEqual, localizedDateToTime } from '../../utils/dates'
import { Theme } from '../../utils/theme'
import { ChatPicture } from './ChatPicture'

const ROW_HEIGHT = 65
/**
 * Handed to the counter as its largest value.
 */
const MOST_UNREAD = 99

interface Props {
  chat: ChatChannel
  onPress: (chat: ChatChannel) => unknown
}

/** A chat in a list. */
export const ChatRowView = observer(({ chat, onPress }: Props) => {
  const { model } = appProvider.application
  const { id: userId, isSupport } = model.profile
  const { lastMessage, lastMessageAt, unread, data, type } = chat
  const lines = getChatTitle(chat, { userId, isSupport })
  // Text wins over attachments. A message with the text '' and two attachments gives the general
  // word for attachments, and one with neither, or no message at all, gives '', which leaves the
  // line out below.
  const last = lastMessage?.text || (lastMessage?.attachments?.length ? strings('common.attachments') : '')
  // While the keyboard is open, as during a search, the first press just puts it away, and a
  // second one opens the chat.
  const press = () => {
    if (model.appCtrl?.keyboardVisible) dismissKeyboard()
    else onPress(chat)
  }
  // The last message has a place only beside a title of fewer than two lines, since the row does
  // not grow: a chat with two title lines shows no message. A message of today is dated by its
  // hour, an older one by its day.
  return (
    <Touchable onPress={press} style={styles.row}>
      <ChatPicture type={type} data={data} size={44} />
      <View style={styles.texts}>
        {lines.map((line, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two lines may be alike, and none ever moves
          <AppText key={at} numberOfLines={1} weight="600" lineHeight={19}>
            {line}
          </AppText>
        ))}
        {lines.length < 2 && last !== '' && (
          <AppText numberOfLines={1} lineHeight={19} color={Theme.darkGrayIconColor}>
            {last}
          </AppText>
        )}
      </View>
      <View style={styles.side}>
        <AppText size={12} color={Theme.grayIconColor}>
          {isDatesEqual(lastMessageAt, today())
            ? localizedDateToTime(lastMessageAt)
            : dayToWords(lastMessageAt)}
        </AppText>
        <Counter value={unread} maxValue={MOST_UNREAD} style={styles.counter} />
      </View>
    </Touchable>
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    height: ROW_HEIGHT,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  texts: { flex: 1 },
  side: { alignItems: 'flex-end', alignSelf: 'stretch', paddingTop: 13, gap: aligned(4) },
  counter: {
    minWidth: aligned(20),
    height: aligned(20),
    borderRadius: aligned(10),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.tintColor,
  },
})
