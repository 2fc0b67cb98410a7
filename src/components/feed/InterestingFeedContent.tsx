import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { List } from '../../elements/lists/List'
import { ListLoader } from '../../elements/lists/ListLoader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import type { ScrollHandler } from '../../elements/lists/ScrollShadowOverlayHoc'
import { FeedListType } from '../../models/enumerations'
import type { NewsList } from '../../models/feed/NewsList'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { useAutoplay } from './media/mediaInView'
import { NewsListItem } from './NewsListItem'

const loads = {
  [FeedListType.GlobalList]: 'getWorldInterestingList',
  [FeedListType.TodayList]: 'getInterestingTodayList',
  [FeedListType.UsersList]: 'getInterestingList',
} as const

interface InterestingFeedContentProps {
  type: FeedListType
  list: NewsList
  scrollHandler?: ScrollHandler
}

export const InterestingFeedContent = observer((props: InterestingFeedContentProps) => {
  const { type, list, scrollHandler } = props
  const { application } = appProvider
  const { newsFilters } = application.model
  const { autoplayCtrl, configuredListData, pagination, loading, failed } = list
  const { frame, onScroll } = useAutoplay(autoplayCtrl, 0)
  const refresh = () => {
    list.clear()
    list.setListIsUpdated(true)
    return application[loads[type]]()
  }
  return (
    <View ref={frame} style={styles.frame}>
      <List
        data={configuredListData}
        keyExtractor={({ id }) => id}
        getItemType={({ hasMedia }) => (hasMedia ? 'media' : 'text')}
        renderItem={({ item }) => (
          <NewsListItem
            item={item}
            backTo={{ screen: AppScreens.MyNews, backToParams: {} }}
            autoplayCtrl={autoplayCtrl}
            descriptionLines={2}
            onDeletePost={application.deletePost}
            onRepost={() => unattended(application.getSinglePost(item.id))}
          />
        )}
        onScroll={event => {
          scrollHandler?.(event)
          onScroll(event)
        }}
        page={pagination.currentPage}
        onEndReached={list.loadMoreNews}
        onRefresh={refresh}
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        ListFooterComponent={loading || pagination.loadingMore ? ListLoader : null}
        ListEmptyComponent={
          loading ? null : failed ? (
            <RetryBlock onPress={() => unattended(refresh())} />
          ) : (
            <EmptyContentBlock
              imageSource={ImageAssets.empty_news}
              text={strings(newsFilters.hasActiveFilter ? 'news.profile.empty' : 'news.empty')}
              style={styles.text}
            />
          )
        }
      />
    </View>
  )
})

const styles = StyleSheet.create({
  frame: { flex: 1 },
  text: { width: Theme.aligned(300) },
})
