import type { Application } from '../../core/Application'
import { type AppScreen, AppScreens } from '../../core/AppScreens'
import { strings } from '../../translations'
import { quoted } from '../../translations/quoted'
import { followedBy, withAnd } from '../../translations/withMark'
import { SpacesScreenViewMode } from '../enumerations'
import { NewsTabNamesEnum } from '../feed/NewsFilters'

export interface TourStep {
  /** The key of its title, or the title itself where several texts make it. */
  title: string | (() => string)
  /** The key of what explains it. */
  info?: string
  /** Lights up a whole part of a screen rather than one control. */
  isArea?: boolean
  /** Where it stands, if not on the tour's own tab. */
  screen?: AppScreen
  /** A tour passes over what there is nothing to show of. */
  isLeftOut?: (app: Application) => boolean
  /** Shows what the next step points at. */
  onNext?: (app: Application) => void
  /** Undoes what led here. */
  onPrevious?: (app: Application) => void
}

/** What the tours call the screen of a tab. */
export const screenTitle = (caption: string): string =>
  followedBy(strings('common.screen'), quoted(strings(caption)))

const isUnlocated = ({ model }: Application) => !model.geoPosition.lastPosition.defined

/** A business finds its account menu in the tab itself. */
const hasMenuInTab = ({ model }: Application) => model.profile.space?.isSelfEmployed === false

/** What each tab has to show to somebody who is new, by its route. Screens mark their controls with `Route-index`. */
export const tutorialTours = {
  [AppScreens.Spaces]: [
    {
      title: () => screenTitle('common.location'),
      info: 'tutorial.location',
    },
    {
      title: () => `${strings('spaces.list')} ${withAnd(strings('spaces.map'))}`,
      info: 'tutorial.location.map',
      onNext: ({ model }) => model.spacesScreenCtrl.setViewMode(SpacesScreenViewMode.Map),
    },
    {
      title: 'profile.map.view',
      info: 'tutorial.location.public',
      isLeftOut: isUnlocated,
      onPrevious: ({ model }) => model.spacesScreenCtrl.setViewMode(SpacesScreenViewMode.List),
    },
    { title: 'common.filters', info: 'tutorial.location.filters', isLeftOut: isUnlocated },
    { title: 'common.brands', info: 'tutorial.location.brand', isLeftOut: isUnlocated },
  ],
  [AppScreens.MyNews]: [
    { title: 'common.news', info: 'tutorial.news' },
    {
      title: 'news.feed',
      info: 'tutorial.news.feed',
      onNext: ({ model }) => model.newsFilters.onSelectTab(NewsTabNamesEnum.Interesting),
    },
    {
      title: 'news.discover',
      info: 'tutorial.news.discover',
      onPrevious: ({ model }) => model.newsFilters.onSelectTab(NewsTabNamesEnum.MyFeed),
    },
    {
      title: 'news.discover.stories',
      info: 'tutorial.news.discover.stories',
      isLeftOut: ({ model }) => hasNothing(model.interestingTodayList),
    },
    {
      title: 'news.discover.nearby',
      info: 'tutorial.news.discover.nearby',
      isLeftOut: ({ model }) => hasNothing(model.interestingList),
    },
  ],
  [AppScreens.Channels]: [{ title: 'common.chats', info: 'tutorial.chats' }],
  [AppScreens.CommunityScreen]: [
    { title: 'common.space', info: 'tutorial.space' },
    { title: 'space.requests', info: 'tutorial.chats.requests' },
    { title: 'common.space', info: 'tutorial.space.add' },
  ],
  [AppScreens.SpaceProfileScreen]: [
    {
      title: 'common.profile',
      info: 'tutorial.profile',
      // Beside the tab, so that the account menu stays as it is from which the user may have come.
      onNext: app => hasMenuInTab(app) || app.navigateToTab(AppScreens.Profile),
    },
    {
      title: 'tutorial.profile.settings',
      isArea: true,
      screen: AppScreens.Profile,
      onPrevious: app => hasMenuInTab(app) || app.navigateBack(),
    },
  ],
} satisfies Partial<Record<AppScreen, TourStep[]>>

export type TourRoute = keyof typeof tutorialTours

const hasNothing = ({ loading, interestingPosts }: { loading: boolean; interestingPosts: unknown[] }) =>
  !loading && interestingPosts.length === 0
