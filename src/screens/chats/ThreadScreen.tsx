/*
 * Shows one thread under the name of its channel. The controller from the route holds the message
 * in `thread`, and `LoadedChannel` supplies the channel; with no `thread` set, its render function
 * draws nothing. The message id is the key, so another thread mounts a new `ChatThread` instead of
 * taking over the state of the old one.
 */
import { observer } from 'mobx-react-lite'
import { ChatThread } from '../../components/chats/ChatThread'
import { LoadedChannel } from '../../components/chats/LoadedChannel'
import type { AppScreen } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import type { ChannelController } from '../../models/chats/ChannelController'

interface Props {
  route: { params: { ctrl: ChannelController; backTo?: { screen: AppScreen; params?: object } } }
}

/** The answers to one message of a conversation. */
export const ThreadScreen = observer(({ route }: Props) => {
  const { ctrl, backTo } = route.params
  const { channelName, thread } = ctrl
  const { navigate, navigateBack } = appProvider.application
  // `backTo` is for callers that want to land on a certain screen; without it the history decides.
  const goBack = () => (backTo ? navigate(backTo.screen, backTo.params) : navigateBack())
  return (
    <Screen safearea>
      <ScreenHeader usedSafeArea centered title={channelName} left={{ icon: 'back', onPress: goBack }} />
      <LoadedChannel ctrl={ctrl}>
        {channel => thread && <ChatThread key={thread.id} channel={channel} message={thread} />}
      </LoadedChannel>
    </Screen>
  )
})
