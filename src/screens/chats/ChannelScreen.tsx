/*
 * Shows one conversation as a web chat between a header and an inset at the bottom. The screen
 * takes `page` and `address` from the route and passes both on, keeping no state of its own.
 */
import { BottomInset } from '../../components/chats/BottomInset'
import { WebChat } from '../../components/chats/WebChat'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import type { ChannelController } from '../../models/chats/ChannelController'
import { strings } from '../../translations'

interface Props {
  /**
   * Just these two fields are asked for, so a plain object with both will do.
   */
  route: { params: { ctrl: Pick<ChannelController, 'page' | 'address'> } }
}

/** One conversation, with a user or in a space. */
export const ChannelScreen = ({ route }: Props) => {
  const { page, address } = route.params.ctrl
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        centered
        title={strings('common.chat')}
        left={{ icon: 'back', onPress: () => appProvider.application.navigateBack() }}
      />
      <WebChat page={page} address={address} />
      <BottomInset />
    </Screen>
  )
}
