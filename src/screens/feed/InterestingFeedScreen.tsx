/*
 * Shows the posts of one discover feed, chosen by the type in the route. That type selects the
 * title and, through feedOfType, the list that both the content and the playback hook work on.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { InterestingFeedContent } from '../../components/feed/InterestingFeedContent'
import { usePlaysInView } from '../../components/feed/media/usePlaysInView'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { ScrollShadowOverlayHoc } from '../../elements/lists/ScrollShadowOverlayHoc'
import { Screen } from '../../elements/Screen'
import { FeedListType } from '../../models/enumerations'
import { strings } from '../../translations'

/**
 * Each feed type that can be opened needs an entry here, or the title is looked up with undefined.
 */
const titles = {
  [FeedListType.GlobalList]: 'news.discover',
  [FeedListType.TodayList]: 'news.discover.stories',
  [FeedListType.UsersList]: 'news.discover.nearby',
}

/** One of the discover feeds as posts, from the one on that was chosen. */
export const InterestingFeedScreen = observer(() => {
  const { type } = useRoute().params as { type: FeedListType }
  const { feedOfType, navigateBack } = appProvider.application
  const list = feedOfType(type)
  usePlaysInView(list)
  // The key joins the type and the opening count. When timesOpened goes from 1 to 2, React mounts
  // the overlay and its content afresh, so neither keeps local state from the previous visit.
  return (
    <Screen>
      <ScreenHeader centered title={strings(titles[type])} left={{ icon: 'back', onPress: navigateBack }} />
      <ScrollShadowOverlayHoc key={`${type} ${list.timesOpened}`}>
        {scrollHandler => <InterestingFeedContent type={type} list={list} scrollHandler={scrollHandler} />}
      </ScrollShadowOverlayHoc>
    </Screen>
  )
})
