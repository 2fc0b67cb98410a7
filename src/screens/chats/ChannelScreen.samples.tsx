import type { Samples } from '../../dev/samples'
import { WebChatPage } from '../../models/chats/WebChatPage'
import { ChannelScreen } from './ChannelScreen'
import { ChannelsScreen } from './ChannelsScreen'

const conversation = 'data:text/html,<h1>Daniel Moreau</h1><p>Saturday at nine, then?'

export const samples: Samples = {
  ChannelsScreen: { full: () => <ChannelsScreen /> },
  ChannelScreen: {
    full: () => (
      <ChannelScreen route={{ params: { ctrl: { address: conversation }, page: new WebChatPage() } }} />
    ),
  },
}
