import { runInAction } from 'mobx'
import { type ReactNode, useEffect } from 'react'
import type { Wire } from '../../api/ServerTypes'
import { discuss, posts } from '../../components/feed/postsForSamples'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import type { Samples } from '../../dev/samples'
import { News } from '../../models/feed/News'
import { MyNewsScreen } from './MyNewsScreen'
import { SingleNewsScreen } from './SingleNewsScreen'

const Prepared = ({ prepare, children }: { prepare: (model: Root) => void; children: ReactNode }) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: prepares once
  useEffect(() => runInAction(() => prepare(appProvider.application.model)), [])
  return children
}

const feed = (prepare: (model: Root) => void) => () => (
  <Prepared prepare={prepare}>
    <MyNewsScreen />
  </Prepared>
)

const single = (record: Wire.Post) => () => (
  <Prepared
    prepare={model => {
      discuss(model)
      model.inviteCtrl.setNews(new News(model, record))
    }}
  >
    <SingleNewsScreen />
  </Prepared>
)

const { space } = posts.text

const highlights: Wire.Highlight[] = [
  { id: '0', space, viewed: false },
  ...['Lindhaven Runners', 'مقهى الفانوس', 'Маяк', 'City Park', 'Night Bus Friends'].map((name, at) => ({
    id: `${at + 1}`,
    space: { id: `${at + 1}`, type: 'community' as const, name },
    viewed: at > 1,
  })),
]

export const samples: Samples = {
  News: {
    empty: feed(() => {}),
    loading: feed(({ mainNewsList, highlightsList }) => {
      mainNewsList.setLoading(true)
      highlightsList.setLoading(true)
    }),
    failed: feed(({ mainNewsList }) => mainNewsList.setFailed(true)),
    full: feed(model => {
      discuss(model)
      model.highlightsList.syncFromApi(highlights)
      model.mainNewsList.syncFromApi([posts.text, posts.repost])
      model.mainNewsList.pagination.addPage('first', 2)
    }),
  },
  'Single post': {
    empty: single({ ...posts.text, space: { ...space, id: 'private', is_public: false } }),
    failed: single({ ...posts.text, space: { ...space, id: 'banned', is_banned: true } }),
    full: single(posts['long text']),
  },
}
