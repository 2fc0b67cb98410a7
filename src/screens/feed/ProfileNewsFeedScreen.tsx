/*
 * Shows the posts of a list model that the caller hands over in the route. The model supplies the
 * rows, the loading flag and the autoplay controller, and this screen holds no state of its own.
 * Scrolling is reported to the controller through useAutoplay, and the rows are given the same
 * controller, so both sides work on one object.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useAutoplay } from '../../components/feed/media/mediaInView'
import { usePlaysInView } from '../../components/feed/media/usePlaysInView'
import { NewsListItem } from '../../components/feed/NewsListItem'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { ListLoader } from '../../elements/lists/ListLoader'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import type { NewsList } from '../../models/feed/NewsList'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/** The posts of a page, from the one on that was chosen there. A pull shows all of them. */
export const ProfileNewsFeedScreen = observer(() => {
  // This is the live model and not a copy: as the component is an observer, changes made to the
  // list elsewhere redraw the screen.
  const { list } = useRoute().params as { list: NewsList }
  const { navigateBack } = appProvider.application
  const { autoplayCtrl, configuredListData, spaceId } = list
  // The two results belong together: frame goes on the view around the list and onScroll on the
  // list inside it.
  const { frame, onScroll } = useAutoplay(autoplayCtrl, 0)
  usePlaysInView(list)
  // The key ties the list to one opening. When timesOpened goes from 1 to 2 for the same space,
  // React mounts a new list, which does not inherit the scroll position of the last one.
  return (
    <Screen style={styles.screen}>
      <ScreenHeader centered title={strings('common.posts')} left={{ icon: 'back', onPress: navigateBack }} />
      <View ref={frame} style={styles.frame}>
        <ScrollListWithShadow
          key={`${spaceId} ${list.timesOpened}`}
          listType="FlatList"
          flatListProps={{
            data: configuredListData,
            keyExtractor: ({ id }) => id,
            // Tells rows with media from rows of text, so that a list which reuses row views can
            // keep the two kinds apart.
            getItemType: ({ hasMedia }) => (hasMedia ? 'media' : 'text'),
            renderItem: ({ item }) => (
              <NewsListItem
                item={item}
                spaceId={spaceId}
                backTo={{ screen: AppScreens.ProfileNewsFeed }}
                autoplayCtrl={autoplayCtrl}
                descriptionLines={2}
              />
            ),
            onScroll,
            // A pull just sets a flag on the model. What changes by it reaches the screen through
            // the observed fields, as the rows are read from the model at each render.
            onRefresh: () => list.setListIsUpdated(true),
            contentContainerStyle: styles.content,
            showsVerticalScrollIndicator: false,
            overScrollMode: 'never',
            ListEmptyComponent: list.loading ? (
              <ListLoader />
            ) : (
              <EmptyContentBlock imageSource={ImageAssets.empty_news} text={strings('post.empty')} />
            ),
          }}
        />
      </View>
    </Screen>
  )
})

const styles = StyleSheet.create({
  screen: { backgroundColor: Theme.lightBlueBgColor },
  frame: { flex: 1, backgroundColor: Theme.bgColor },
  content: { paddingVertical: Theme.space20 },
})
