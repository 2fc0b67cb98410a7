import { BottomInset } from '../../components/chats/BottomInset'
import { WebChat } from '../../components/chats/WebChat'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import type { ChannelController } from '../../models/chats/ChannelController'
import type { WebChatPage } from '../../models/chats/WebChatPage'
import { strings } from '../../translations'

interface Props {
  route: { params: { ctrl: Pick<ChannelController, 'address'>; page: WebChatPage } }
}

/** One conversation, with a user or in a space. */
export const ChannelScreen = ({ route }: Props) => {
  const { ctrl, page } = route.params
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        centered
        title={strings('common.chat')}
        left={{ icon: 'back', onPress: () => appProvider.application.navigateBack() }}
      />
      <WebChat page={page} address={ctrl.address} />
      <BottomInset />
    </Screen>
  )
}
