/*
 * Shows the main news as a scrolling list, with highlights above and a block that leads to the
 * Interesting tab below. The posts come from mainNewsList in the model, which the list component
 * also gets as its pages, and each is drawn by NewsListItem. One autoplay controller ties the
 * frame, the scroll events and the items together. Pulling down reads posts and highlights anew.
 * When there are no posts, the text depends on whether a filter is active.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { List } from '../../elements/lists/List'
import type { ScrollHandler } from '../../elements/lists/ScrollShadowOverlayHoc'
import { useRefresh } from '../../elements/lists/useRefresh'
import { NewsTabNamesEnum } from '../../models/feed/NewsFilters'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { HighlightsHorizontalList } from '../stories/HighlightsHorizontalList'
import { useAutoplay } from './media/mediaInView'
import { NewsListItem } from './NewsListItem'

/**
 * Stands outside the component so that every item gets the same object on every render.
 */
const backTo = { screen: AppScreens.MyNews }

/**
 * Both requests start at once. The promise resolves when both are done, and rejects as soon as one
 * fails, while the other still runs on.
 */
const readAnew = () => {
  const { getMainNews, getHighlightsList } = appProvider.application
  return Promise.all([getMainNews(), getHighlightsList()])
}

/** What those have written whom the user follows. */
export const MainNewsList = observer(({ scrollHandler }: { scrollHandler?: ScrollHandler }) => {
  const { mainNewsList } = appProvider.application.model
  // Read during render, so that the observer draws the list again when one of them is replaced.
  const { autoplayCtrl, mixedPosts, timesWritten } = mainNewsList
  // The two belong together: frame goes on the View around the list, and onScroll has to be called
  // from the list's own scroll handler below.
  const { frame, onScroll } = useAutoplay(autoplayCtrl)
  return (
    <View ref={frame} style={styles.frame}>
      <List
        pages={mainNewsList}
        data={mixedPosts}
        question={timesWritten}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <NewsListItem item={item} backTo={backTo} autoplayCtrl={autoplayCtrl} />}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        onScroll={event => {
          // A list takes one onScroll, so this one serves both listeners: first the parent's, if
          // there is one, then autoplay.
          scrollHandler?.(event)
          onScroll(event)
        }}
        {...useRefresh(readAnew)}
        ListHeaderComponent={HighlightsHorizontalList}
        ListEmptyComponent={Nothing}
        ListFooterComponent={
          <View style={styles.end}>
            <DiscoverBlock text="news.feed.end" />
          </View>
        }
      />
    </View>
  )
})

/** The way to what others write. */
const DiscoverBlock = ({ text }: { text: string }) => (
  <EmptyContentBlock
    withButton
    text={strings(text)}
    imageSource={ImageAssets.empty_news}
    buttonAction={() => appProvider.application.model.newsFilters.onSelectTab(NewsTabNamesEnum.Interesting)}
    style={styles.text}
  />
)

/**
 * An observer of its own, because it reads the filter itself: the text can change without
 * MainNewsList being drawn again.
 */
const Nothing = observer(() => {
  const { newsFilters } = appProvider.application.model
  return <DiscoverBlock text={newsFilters.hasActiveFilter ? 'news.feed.filter.empty' : 'news.feed.empty'} />
})

const styles = StyleSheet.create({
  frame: { flex: 1 },
  content: { paddingTop: Theme.space12 },
  text: { width: Theme.aligned(300) },
  end: { paddingVertical: Theme.space24 },
})
