/*
 * Shows one of three news feeds as a list that can be refreshed and plays media in view. The
 * NewsList passed in supplies the pages, the rows and the autoplay controller, while the feed type
 * only decides which application method loads it again. Each scroll event goes both to the
 * caller's handler and to autoplay, which measures against the frame around the list.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { List } from '../../elements/lists/List'
import type { ScrollHandler } from '../../elements/lists/ScrollShadowOverlayHoc'
import { FeedListType } from '../../models/enumerations'
import type { NewsList } from '../../models/feed/NewsList'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { useAutoplay } from './media/mediaInView'
import { NewsListItem } from './NewsListItem'

/**
 * Names of methods on the application. A new feed type needs an entry here, since refresh finds
 * its loader by type.
 */
const loads = {
  [FeedListType.GlobalList]: 'getWorldInterestingList',
  [FeedListType.TodayList]: 'getInterestingTodayList',
  [FeedListType.UsersList]: 'getInterestingList',
} as const

/**
 * The type and the list have to belong together: refresh clears this list and then calls the
 * loader of that type.
 */
interface InterestingFeedContentProps {
  type: FeedListType
  list: NewsList
  scrollHandler?: ScrollHandler
}

export const InterestingFeedContent = observer((props: InterestingFeedContentProps) => {
  const { type, list, scrollHandler } = props
  const { application } = appProvider
  const { newsFilters } = application.model
  const { autoplayCtrl, configuredListData } = list
  const { frame, onScroll } = useAutoplay(autoplayCtrl, 0)
  // The old rows are cleared before the request starts, so the list is empty until new ones come.
  // The loader is called on the application itself, which keeps its "this", and its result is
  // handed back to the List.
  const refresh = () => {
    list.clear()
    list.setListIsUpdated(true)
    return application[loads[type]]()
  }
  // Rows with and without media are declared as different types, so that a list which recycles its
  // rows need not turn one into the other. When there are no rows, the text depends on whether a
  // filter is active, as the filter may be what hides them.
  return (
    <View ref={frame} style={styles.frame}>
      <List
        pages={list}
        data={configuredListData}
        keyExtractor={({ id }) => id}
        getItemType={({ hasMedia }) => (hasMedia ? 'media' : 'text')}
        renderItem={({ item }) => (
          <NewsListItem
            item={item}
            backTo={{ screen: AppScreens.MyNews, backToParams: {} }}
            autoplayCtrl={autoplayCtrl}
            descriptionLines={2}
          />
        )}
        onScroll={event => {
          // The caller's handler may be absent, but autoplay needs each event to know what is in
          // view.
          scrollHandler?.(event)
          onScroll(event)
        }}
        onRefresh={refresh}
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        ListEmptyComponent={
          <EmptyContentBlock
            imageSource={ImageAssets.empty_news}
            text={strings(newsFilters.hasActiveFilter ? 'news.profile.empty' : 'news.empty')}
            style={styles.text}
          />
        }
      />
    </View>
  )
})

const styles = StyleSheet.create({
  frame: { flex: 1 },
  text: { width: Theme.aligned(300) },
})
