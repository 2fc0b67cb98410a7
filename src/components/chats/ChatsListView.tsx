import { observer } from 'mobx-react-lite'
import { type ReactElement, useEffect } from 'react'
import { Platform, StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { ChatsFilteredList } from '../../models/chats/ChatsFilteredList'
import { ChatRowView } from './ChatRowView'

interface Props {
  list: ChatsFilteredList
  /** Stands there when nothing is searched for and there is nothing. */
  empty: ReactElement
  onPress: (chat: ChatChannel) => unknown
}

/** A browser takes every movement for a drag, also that to the first row of another answer. It would end the typing. */
const keyboardDismissMode = Platform.OS === 'web' ? 'none' : 'on-drag'

/** The chats of a list, the latest first. It follows them while it is on the screen. */
export const ChatsListView = observer(({ list, empty, onPress }: Props) => {
  useEffect(() => list.watch(), [list])
  return (
    <ScrollListWithShadow
      listType="FlatList"
      style={styles.fill}
      flatListProps={{
        pages: list,
        data: list.list,
        question: JSON.stringify(list.chatsQueryFilters),
        onRefresh: () => appProvider.application.loadChats(list),
        keyExtractor: ({ id }) => id,
        renderItem: ({ item }) => <ChatRowView chat={item} onPress={onPress} />,
        keyboardDismissMode,
        showsVerticalScrollIndicator: false,
        ListEmptyComponent: list.searchInput ? <EmptyContentBlock /> : empty,
      }}
    />
  )
})

const styles = StyleSheet.create({ fill: { flex: 1 } })
