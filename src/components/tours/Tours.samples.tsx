/*
 * Shows tours at chosen steps over real screens, and the tutorials screen by itself. `AtStep`
 * wraps its children in the tour host and sets the step on the application's own tour model, so
 * the samples work on shared state and not on a tour of their own.
 */
import { runInAction } from 'mobx'
import { type PropsWithChildren, useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { Screen } from '../../elements/Screen'
import type { TourRoute } from '../../models/tours/tutorialTours'
import { ProfileScreen } from '../../screens/account/ProfileScreen'
import { CommunityScreen } from '../../screens/spaces/CommunityScreen'
import { TutorialsScreen } from '../../screens/tours/TutorialsScreen'
import { SignedInTabs } from '../navigation/TabBar.samples'
import { SpotlightTourHost } from './SpotlightTourHost'

interface AtStepProps {
  route: TourRoute
  step?: number
}

const AtStep = ({ route, step = 0, children }: PropsWithChildren<AtStepProps>) => {
  const { tour } = appProvider.application.model
  useEffect(() => {
    // The index is set after the start, so it has the last word on the step. Within one action
    // observers see only the result: with step 2, the first step does not flash by.
    runInAction(() => {
      tour.startTour(route)
      tour.currentStepIndex = step
    })
  }, [tour, route, step])
  return <SpotlightTourHost ctrl={tour}>{children}</SpotlightTourHost>
}

export const samples: Samples = {
  'Tour tab': {
    // Without a step `AtStep` takes 0, where the tour has no zone that leads back.
    full: () => (
      <AtStep route="Channels">
        <SignedInTabs />
      </AtStep>
    ),
  },
  'Tour control': {
    // Steps count from zero, so this is the second one, with a way back.
    full: () => (
      <AtStep route="CommunityScreen" step={1}>
        <CommunityScreen />
      </AtStep>
    ),
    // What it points at is still to come.
    loading: () => (
      <AtStep route="CommunityScreen" step={2}>
        <Screen />
      </AtStep>
    ),
  },
  'Tour area': {
    full: () => (
      <AtStep route="SpaceProfileScreen" step={1}>
        <ProfileScreen />
      </AtStep>
    ),
  },
  Tutorials: { full: () => <TutorialsScreen /> },
}
