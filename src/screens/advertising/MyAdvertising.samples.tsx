/*
 * Prepares the shared model so that the advertising list and the statistics screen can be shown in
 * fixed states without a server. Each sample is a component that wraps a screen in Prepared, which
 * writes to the model first and then renders the screen. The data go in through the same shapes
 * the API uses, so the models parse them as they would an answer.
 */
import { runInAction } from 'mobx'
import { type ReactNode, useState } from 'react'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { locale } from '../../translations'
import { AdvertisingScreen } from './AdvertisingScreen'
import { AdvertisingStatisticsScreen } from './AdvertisingStatisticsScreen'

const photo = addressOf(require('../../../backend/media/stories/01.jpg'))

const names: Record<string, string> = {
  ru: 'Завтрак на двоих у большого окна всю неделю',
  ar: 'فطور لشخصين قرب النافذة طوال الأسبوع',
}
const nameOf = () => names[locale] ?? 'Breakfast for two by the big window, all week long'

/**
 * Counts back from the moment of the call: 3 hours are 10,800,000 milliseconds. Ages therefore
 * stay the same whenever a sample is opened.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString()
/**
 * The overrides are spread last, and even an undefined one wins: the first advertisement loses its
 * picture through previewFile: undefined.
 */
const adOf = (id: number, hours: number, more: Partial<Wire.Advertising> = {}): Wire.Advertising => ({
  id: `${id}`,
  name: nameOf(),
  spaceId: 'bakery',
  currentViews: 1234,
  created: hoursAgo(hours),
  lifetime: 48 * 3600,
  radius: 2500,
  price: { basePrice: 12_345 },
  previewFile: { id: 'cover', s3Url: photo },
  ...more,
})

const fill = ({ myAdsList, spaces, profile }: Root) => {
  profile.cash.setFromApi({ id: 1, balance: 125_045, currency: 'POINT' })
  spaces.addFromApi({ id: 'bakery', type: 'community', name: nameOf() })
  myAdsList.syncFromApi([
    adOf(1, 45, { previewFile: undefined }),
    adOf(2, 3),
    adOf(3, 90, { archived: true, archivedDate: hoursAgo(60) }),
  ])
}

const Prepared = ({ prepare, children }: { prepare(model: Root): void; children: ReactNode }) => {
  // The initializer runs during the first render, before the children render, so they never see an
  // unprepared model. An effect would come too late for that.
  useState(() =>
    runInAction(() => {
      const { model } = appProvider.application
      // Otherwise the screen would open its welcome window over the sample.
      model.setWasWelcomePointsModalOpen()
      prepare(model)
    }),
  )
  return children
}

const screen = (prepare: (model: Root) => void) => () => (
  <Prepared prepare={prepare}>
    <AdvertisingScreen />
  </Prepared>
)

/**
 * The id has to be one of those that fill adds, or the screen stays empty under its title.
 */
const statistics = (id: string) => () => (
  <Prepared prepare={fill}>
    <AdvertisingStatisticsScreen route={{ params: { id } }} />
  </Prepared>
)

export const samples: Samples = {
  'My advertising': {
    empty: screen(() => {}),
    loading: screen(({ myAdsList }) => myAdsList.setLoading(true)),
    failed: screen(({ myAdsList }) => myAdsList.setFailed(true)),
    full: screen(fill),
  },
  'Advertising statistics': { full: statistics('2') },
}
