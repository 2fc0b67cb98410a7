/*
 * Shows the chat of one request under a header with its picture, title and menu. The controller
 * from the route supplies the channel, its data and whether the chat is gone. There are three ways
 * out, the back button in the header, the hardware back button and the end of the chat, and all of
 * them run the same `leave`.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { ChatPicture } from '../../components/chats/ChatPicture'
import { RequestChat } from '../../components/chats/RequestChat'
import { useIsOnTop } from '../../components/navigation/useIsOnTop'
import { appProvider } from '../../core/appProvider'
import { DefaultTitleRenderer } from '../../elements/headers/HeaderTitle'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import type { BackTarget } from '../../models/chats/CreateBrandConfig'
import { getChatTitle } from '../../models/chats/chatTitles'
import type { SpaceJoinController } from '../../models/chats/SpaceJoinController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface Props {
  route: { params: { ctrl: SpaceJoinController; backTo?: BackTarget } }
}

/** The chat of a request of any kind. */
export const RequestChatScreen = observer(({ route }: Props) => {
  const { ctrl, backTo } = route.params
  const { model, leaveRequestChat, showChatMenu, showSnackMessage } = appProvider.application
  const { channel, type, channelData, isDeletedSpace, isGone } = ctrl
  const { id: userId, isSupport } = model.profile
  // Without a channel there are no lines, and the title becomes an empty string. Two or more lines
  // go to the title as an array, a single one as plain text.
  const lines = channel ? getChatTitle(channel, { userId, isSupport }) : []
  const leave = () => leaveRequestChat(ctrl, backTo)
  // What covers the chat stays, and whoever comes back from there is led on.
  const isOver = useIsOnTop() && isGone

  // biome-ignore lint/correctness/useExhaustiveDependencies: it is about the end of the chat
  useEffect(() => {
    // The effect runs on mount and when `isOver` changes, so the message and the leaving come once
    // each time it turns true, not on every redraw. In `isOver` the hook has to stand first:
    // behind `isGone &&` it would be skipped on some renders, which React does not allow.
    if (!isOver) return
    showSnackMessage(strings('chat.delete.notification'))
    leave()
  }, [isOver])

  return (
    <Screen onHardwareBackPressed={leave}>
      <ScreenHeader
        withBottomShadow
        left={{ icon: 'back', onPress: leave }}
        right={{ icon: 'ellipsis', onPress: () => showChatMenu(ctrl) }}
        title={() => (
          <View style={styles.title}>
            <ChatPicture type={type} data={channelData} size={40} isDeleted={isDeletedSpace} />
            <DefaultTitleRenderer
              title={lines.length > 1 ? lines : (lines[0] ?? '')}
              titleAppearance="dualLine"
            />
          </View>
        )}
      />
      <RequestChat ctrl={ctrl} />
    </Screen>
  )
})

const styles = StyleSheet.create({
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Theme.space10 },
})
