/*
 * Shows the invitation screen with a real InviteGenerator whose link comes from a stand-alone
 * function. How that function's promise ends decides the state: never, with a rejection, or with a
 * link.
 */
import { type ComponentProps, useState } from 'react'
import type { Samples } from '../../dev/samples'
import { InviteGenerator } from '../../models/invitations/InviteGenerator'
import { strings } from '../../translations'
import { SendInviteScreen } from './SendInviteScreen'

type Params = Partial<ComponentProps<typeof SendInviteScreen>['route']['params']>

/**
 * What is passed in more is spread last and so replaces the default titles, as the community
 * sample does.
 */
const Invite = ({ createLink, ...more }: Params & { createLink(): Promise<string> }) => {
  const [ctrl] = useState(() => new InviteGenerator(createLink))
  // Used for its initializer, which starts loading during the first render and not again on later
  // ones.
  useState(() => void ctrl.load())
  const titles = { screen: strings('profile.friends.add'), link: strings('invite.link.referral') }
  return <SendInviteScreen route={{ params: { ctrl, titles, ...more } }} />
}

const link = async () => 'https://invite.example.com/aBcDeFgHiJ'

export const samples: Samples = {
  'Invite friends': {
    // A promise that never settles keeps the spinner on the screen.
    loading: () => <Invite createLink={() => new Promise(() => {})} />,
    failed: () => <Invite createLink={() => Promise.reject('no service')} />,
    full: () => <Invite isMyProfileInvite createLink={link} />,
  },
  'Invite to a community': {
    full: () => (
      <Invite
        createLink={link}
        titles={{
          screen: strings('space.invite'),
          subtitle: 'Neighbours of the Little Harbour and the Old Lighthouse',
          link: strings('space.invite.link'),
        }}
      />
    ),
  },
}
