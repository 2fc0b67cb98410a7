/*
 * Shows the discover list empty, loading, failed and full, by changing the application's shared
 * model before the list is drawn.
 */
import { runInAction } from 'mobx'
import { useState } from 'react'
import { appProvider } from '../../../core/appProvider'
import type { Root } from '../../../core/Root'
import type { Samples } from '../../../dev/samples'
import { Screen } from '../../../elements/Screen'
import { posts } from '../postsForSamples'
import { InterestImageList } from './InterestImageList'

const Prepared = ({ prepare }: { prepare: (model: Root) => void }) => {
  // The initializer of the state runs during the first render, before the list below is rendered,
  // whereas an effect would come after it. The action groups the changes into one.
  useState(() => runInAction(() => prepare(appProvider.application.model)))
  return (
    <Screen>
      <InterestImageList />
    </Screen>
  )
}

const records = [posts['long text'], posts.video].map(post => ({ ...post, cover: 'a' }))
/**
 * Eleven posts with ids from 100 down to 90. Number(at === 4) is 1 for the fifth only, so id 96 is
 * the video and the others are the long text.
 */
const many = Array.from({ length: 11 }, (_, at) => ({ ...records[Number(at === 4)], id: `${100 - at}` }))

export const samples: Samples = {
  Discover: {
    empty: () => <Prepared prepare={() => {}} />,
    loading: () => <Prepared prepare={({ worldInterestingList }) => worldInterestingList.setLoading(true)} />,
    failed: () => <Prepared prepare={({ worldInterestingList }) => worldInterestingList.setFailed(true)} />,
    full: () => (
      <Prepared
        prepare={({ worldInterestingList, interestingTodayList, interestingList }) => {
          interestingTodayList.syncFromApi(records)
          interestingList.syncFromApi(records)
          worldInterestingList.syncFromApi(many)
        }}
      />
    ),
  },
}
