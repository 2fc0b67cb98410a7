/*
 * Draws the member list in three states. Each sample runs its preparation on a new controller
 * first, and only then hands that controller to the screen.
 */
import { addChat, waitForever } from '../../components/chats/sampleChats'
import type { Samples } from '../../dev/samples'
import { ChannelController } from '../../models/chats/ChannelController'
import { ChannelMembersScreen } from './ChannelMembersScreen'

const members = (id: string, prepare?: (ctrl: ChannelController) => void) => {
  const ctrl = new ChannelController(id, 'main_space')
  prepare?.(ctrl)
  return <ChannelMembersScreen route={{ params: { ctrl } }} />
}

export const samples: Samples = {
  ChannelMembersScreen: {
    full: () => members('people', () => addChat('people', { type: 'main_space' })),
    loading: () => members('unknown', waitForever),
    // The failure is set on the controller itself, so this sample adds no chat.
    failed: () => members('unknown', ctrl => ctrl.setFailed(true)),
  },
}
