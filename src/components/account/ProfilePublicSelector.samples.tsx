/*
 * Prepares the app's shared profile so that the switch can be looked at in its states: page not
 * there yet, hidden, shown until a given time, and shown without an end. Each sample writes to
 * that one profile in an effect, so after its first render.
 */
import { runInAction } from 'mobx'
import { useEffect } from 'react'
import { View } from 'react-native'
import { SpaceType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { SampleSheet } from '../../dev/SampleSheet'
import type { Samples } from '../../dev/samples'
import { Space } from '../../models/spaces/Space'
import { ProfilePublicSelector } from './ProfilePublicSelector'

/** The switch of a user whose page is like that: on a map, in a narrow place and in a menu. */
const Sample = ({ page }: { page?: Omit<Wire.Space, 'id'> }) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a sample is prepared once
  useEffect(() => {
    const { profile } = appProvider.application.model
    // An id without a page is what the switch takes for unknown, so `loading` needs nothing more
    // than this.
    runInAction(() => {
      profile.profileSpaceId = '1'
    })
    if (page) profile.setSpace(new Space({ id: '1', type: SpaceType.SelfEmployed, ...page }))
  }, [])
  return (
    <SampleSheet>
      <View style={{ alignSelf: 'flex-start' }}>
        <ProfilePublicSelector />
      </View>
      <View style={{ width: 180 }}>
        <ProfilePublicSelector />
      </View>
      <ProfilePublicSelector fullWidth />
    </SampleSheet>
  )
}

export const samples: Samples = {
  ProfilePublicSelector: {
    loading: () => <Sample />,
    empty: () => <Sample page={{ enabled: false }} />,
    // 1,199,500 ms is 19 minutes and 59.5 seconds, counted from the moment the sample is rendered.
    full: () => (
      <Sample page={{ enabled: true, enabled_until: new Date(Date.now() + 1_199_500).toISOString() }} />
    ),
  },
  'ProfilePublicSelector always': { full: () => <Sample page={{ enabled: true }} /> },
}
