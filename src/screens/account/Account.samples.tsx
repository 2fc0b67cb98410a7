/*
 * Draws the account screens as samples in their empty, loading, failed and full states. A sample
 * that needs data wraps its screen in `Prepared`, which fills the application's shared stores, and
 * the screen reads those stores as it does in the app. A sample sets just what it names and leaves
 * the rest of the stores as it finds them.
 */
import { runInAction } from 'mobx'
import { type ReactNode, useEffect } from 'react'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { Space } from '../../models/spaces/Space'
import { InviteStatisticScreen } from './InviteStatisticScreen'
import { PrivateSettingsScreen } from './PrivateSettingsScreen'
import { ProfileScreen } from './ProfileScreen'
import { TermsAndConditionsScreen } from './TermsAndConditionsScreen'

const avatar = addressOf(require('../../../backend/media/people/01.jpg'))

/** A screen of somebody whose stores hold this. */
const Prepared = ({ prepare, children }: { prepare: (model: Root) => void; children: ReactNode }) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: prepares once
  useEffect(() => runInAction(() => prepare(appProvider.application.model)), [])
  // The children are drawn once before the effect has run, so a screen first shows the stores as
  // they were and is redrawn when `prepare` changes them.
  return children
}

/**
 * `user` is spread after the defaults and may override them. Without `page` no space is set, which
 * is how the loading profile is made. `more` runs last, when profile and space are in place.
 */
const account =
  (screen: ReactNode, user: Partial<Wire.Profile>, page?: Omit<Wire.Space, 'id'>, more?: (m: Root) => void) =>
  () => (
    <Prepared
      prepare={model => {
        model.profile.setFromApi({ id: '1', profile_space_id: '1', country_code: 'US', ...user })
        if (page) model.profile.setSpace(new Space({ id: '1', type: 'self_employed', ...page }))
        more?.(model)
      }}
    >
      {screen}
    </Prepared>
  )

const emma = { first_name: 'Emma', last_name: 'Lindqvist', phone: '+12025550101', avatar }
const withGoogle = {
  first_name: 'Bartholomew',
  last_name: 'Featherstonehaugh-Cholmondeley',
  identity_providers: ['google'],
  email: 'bartholomew.featherstonehaugh@post.example.com',
}
/**
 * Half a second short of twenty minutes: 1,200,000 ms less 500. The time counts from the moment
 * `samples` is built, not from the drawing.
 */
const inTwentyMinutes = () => new Date(Date.now() + 1_199_500).toISOString()

/**
 * The failed sample prepares nothing: with no figures known and none loading, the screen offers a
 * retry.
 */
const statistics = (prepare: (model: Root) => void) => () => (
  <Prepared prepare={prepare}>
    <InviteStatisticScreen />
  </Prepared>
)

export const samples: Samples = {
  Profile: {
    empty: account(<ProfileScreen />, withGoogle, { enabled: false }),
    loading: account(<ProfileScreen />, emma),
    full: account(<ProfileScreen />, emma, { enabled: true, enabled_until: inTwentyMinutes() }, model => {
      for (const id of ['1', '2', '3'])
        model.complaints.addFromApi({ id, type: 'spam', resolution: 'approved' })
    }),
  },
  'Profile of a business': {
    full: account(<ProfileScreen isTab />, { first_name: 'Tea', last_name: 'House' }, { type: 'community' }),
  },
  PrivateSettings: {
    empty: account(<PrivateSettingsScreen />, emma, { enabled: false, is_public: false }),
    loading: account(<PrivateSettingsScreen />, emma, { enabled: true, is_public: true }, ({ profile }) => {
      // The promise handed over with this change never settles, so the change stays awaited for as
      // long as the sample is shown.
      const change = { enabled: false, isPublic: false }
      void profile.changeVisibility(change, () => new Promise(() => {}))
    }),
    full: account(<PrivateSettingsScreen />, emma, { enabled: true, enabled_until: inTwentyMinutes() }),
  },
  'Terms and conditions': { full: () => <TermsAndConditionsScreen /> },
  InviteStatistic: {
    loading: statistics(({ userState }) => userState.setLoading(true)),
    failed: statistics(() => {}),
    full: statistics(({ userState }) =>
      userState.setReferralStatistics({ installed: 12, registered: 7, communityCreated: 2 }),
    ),
  },
}
