import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { observer } from 'mobx-react-lite'
import { useCallback, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { listCell } from '../../elements/lists/List'
import { useRowsAhead } from '../../elements/lists/useRowsAhead'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { ChatRow } from '../../models/chats/chatRows'
import type { ChatView } from '../../models/chats/requestChatRules'
import { strings } from '../../translations'
import { dayToWords } from '../../utils/dates'
import { Theme } from '../../utils/theme'
import { MessageView } from './MessageView'
import { useChatRows } from './useChatRows'
import { END, useFollowing } from './useFollowing'
import { useReading } from './useReading'

interface Props extends Pick<ChatView, 'showsNames' | 'avatars'> {
  chat: ChatChannel
  isActive: boolean
}

/**
 * The messages of a chat. It opens at the first one that is new, follows what arrives while its end is in sight, and
 * moves nobody who reads further up.
 */
export const MessageList = observer((props: Props) => {
  const { chat } = props
  const { model, loadOlderChatMessages } = appProvider.application
  // The chat counts as read at once, and the line above what is new stays.
  const [firstUnreadId] = useState(() => chat.firstUnread(model.profile.id)?.id)
  useReading(chat)

  const rows = useChatRows(chat, firstUnreadId)
  const [firstRow] = useState(() => rows.findIndex(({ kind }) => kind === 'unread'))
  const list = useRef<FlashListRef<ChatRow>>(null)
  const following = useFollowing(list, rows)
  const rowsAhead = useRowsAhead()
  const last = rows.at(-1)
  const lastLetter = last?.kind === 'message' ? last.letter?.id : undefined
  const isFirst = useRef(true)
  useEffect(() => {
    if (lastLetter && !isFirst.current) void list.current?.scrollToEnd({ animated: true })
    isFirst.current = false
  }, [lastLetter])

  const readOlder = () => unattended(loadOlderChatMessages(chat))
  const { showsNames, avatars, isActive } = props
  const draw = useCallback(
    ({ item }: { item: ChatRow }) => {
      if (item.kind === 'day') return <DayLine date={item.date} />
      if (item.kind === 'unread') return <Line text={strings('chat.message.new')} isNew />
      const { kind, id, ...row } = item
      return <MessageView {...row} {...{ chat, showsNames, avatars, isActive }} />
    },
    [chat, showsNames, avatars, isActive],
  )
  return (
    <View style={styles.frame}>
      <FlashList
        {...following}
        ref={list}
        data={rows}
        renderItem={draw}
        keyExtractor={({ id }) => id}
        getItemType={({ kind }) => kind}
        drawDistance={rowsAhead.drawDistance}
        onLoad={rowsAhead.onLoad}
        // The list scrolls by itself while it opens, so only a finger tells of a reader who moves on.
        onTouchStart={rowsAhead.draw}
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
        CellRendererComponent={listCell}
        onStartReached={() => chat.lacksOlder || readOlder()}
        ListHeaderComponent={chat.lacksOlder ? <MissedOlder onPress={readOlder} /> : undefined}
        maintainVisibleContentPosition={{
          startRenderingFromBottom: true,
          autoscrollToBottomThreshold: END,
        }}
        initialScrollIndex={firstRow < 0 ? undefined : firstRow}
        contentContainerStyle={styles.content}
      />
    </View>
  )
})

const MissedOlder = ({ onPress }: { onPress: () => void }) => (
  <View style={styles.missed}>
    <ButtonOutlined text={strings('common.refresh')} onPress={onPress} />
  </View>
)

/** Today is yesterday tomorrow, and a chat may be open that long. */
const DayLine = observer(({ date }: { date: string }) => <Line text={dayToWords(date)} />)

const Line = ({ text, isNew }: { text: string; isNew?: boolean }) => (
  <AppText size={12} weight="600" color={isNew ? Theme.tintColor : Theme.grayIconColor} style={styles.line}>
    {text}
  </AppText>
)

const styles = StyleSheet.create({
  /** Without a height of its own the list would draw every row. */
  frame: { flex: 1, minHeight: 0 },
  // Room above the first row would show the last of the older ones that arrive, and the list would hold that in place.
  content: { paddingBottom: Theme.space8 },
  missed: { paddingVertical: Theme.space12, paddingHorizontal: Theme.screenWidthPadding },
  line: { paddingVertical: Theme.space12, textAlign: 'center' },
})
