/*
 * Provides the news screens in prepared states. The feed and single post samples change the shared
 * model from an effect after mounting, while the samples for a page's posts get a list of their
 * own through the route. Records come from the common sample posts, and discuss is applied to the
 * model where posts are shown in full.
 */
import { runInAction } from 'mobx'
import { type ReactNode, useEffect } from 'react'
import type { Wire } from '../../api/ServerTypes'
import { discuss, posts } from '../../components/feed/postsForSamples'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { AtRoute } from '../../dev/AtRoute'
import type { Samples } from '../../dev/samples'
import { NewsList } from '../../models/feed/NewsList'
import { MyNewsScreen } from './MyNewsScreen'
import { ProfileNewsFeedScreen } from './ProfileNewsFeedScreen'
import { SingleNewsScreen } from './SingleNewsScreen'

/**
 * React runs the effects of children before those of their parent, so prepare comes after the
 * screen's own mount effects and can override what they set synchronously. Its return value
 * becomes the effect's result; it must not return a function, or React would call that as a
 * cleanup.
 */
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
      // The screen gets no route parameter here: the post is handed over through inviteCtrl, as
      // the object that addFromApi returns.
      model.inviteCtrl.setNews(model.posts.addFromApi(record))
      discuss(model)
    }}
  >
    <SingleNewsScreen />
  </Prepared>
)

const postsOfPage = (fill: (list: NewsList) => void) => () => (
  <AtRoute
    params={() => {
      // The list is filled before it is returned, so the screen's first render already sees its
      // state.
      const list = new NewsList(appProvider.application.model)
      runInAction(() => fill(list))
      return { list }
    }}
  >
    <ProfileNewsFeedScreen />
  </AtRoute>
)

const { space } = posts.text

/**
 * The map's index starts at 0, so the ids are shifted by one to keep '0' for the entry above. With
 * viewed set from index 2 on, ids 0, 1 and 2 are unseen and 3, 4 and 5 seen.
 */
const highlights: Wire.Highlight[] = [
  { id: '0', space, viewed: false },
  ...['Lindhaven Runners', 'مقهى الفانوس', 'Маяк', 'City Park', 'Night Bus Friends'].map((name, at) => ({
    id: `${at + 1}`,
    space: { id: `${at + 1}`, type: 'community' as const, name },
    viewed: at > 1,
  })),
]

/**
 * The private and banned posts are spread copies with a space id of their own, so neither
 * posts.text nor its space is changed for the other samples.
 */
export const samples: Samples = {
  News: {
    empty: feed(() => {}),
    loading: feed(({ mainNewsList, highlightsList }) => {
      mainNewsList.setLoading(true)
      highlightsList.setLoading(true)
    }),
    failed: feed(({ mainNewsList }) => mainNewsList.setFailed(true)),
    full: feed(model => {
      model.highlightsList.syncFromApi(highlights)
      model.mainNewsList.syncFromApi([posts.text, posts.repost])
      discuss(model)
      model.mainNewsList.pagination.addPage('first', 2)
    }),
  },
  'Posts of a page': {
    loading: postsOfPage(list => list.setLoading(true)),
    full: postsOfPage(list => list.syncFromApi([posts.text, posts.repost])),
  },
  'Single post': {
    empty: single({ ...posts.text, space: { ...space, id: 'private', is_public: false } }),
    failed: single({ ...posts.text, space: { ...space, id: 'banned', is_banned: true } }),
    full: single(posts['long text']),
  },
}
