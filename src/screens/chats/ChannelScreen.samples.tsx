/*
 * Draws the list of conversations as it is, and one conversation with an inline HTML page as its
 * address.
 */
import type { Samples } from '../../dev/samples'
import { ChannelController } from '../../models/chats/ChannelController'
import { ChannelScreen } from './ChannelScreen'
import { ChannelsScreen } from './ChannelsScreen'

const conversation = 'data:text/html,<h1>Daniel Moreau</h1><p>Saturday at nine, then?'

export const samples: Samples = {
  ChannelsScreen: { full: () => <ChannelsScreen /> },
  ChannelScreen: {
    full: () => {
      const { page } = new ChannelController('2', 'direct')
      // Only `page` comes from the controller; the address is put in its place by hand.
      return <ChannelScreen route={{ params: { ctrl: { page, address: conversation } } }} />
    },
  },
}
