/**
 * A thousand posts in the main feed, or with `?alone` the bare library: first with a picture and a text in each row,
 * and then with texts as high as the posts.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { FlashList } from '@shopify/flash-list'
import { registerRootComponent } from 'expo'
import { observable, runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { type HostInstance, Image, ScrollView, Text, View } from 'react-native'
import { MainNewsList } from '../../../src/components/feed/MainNewsList'
import { NEWS_SEPARATOR_HEIGHT, NewsListItem } from '../../../src/components/feed/NewsListItem'
import { PostRehearsal } from '../../../src/components/feed/PostRehearsal'
import { MyTabBar } from '../../../src/components/navigation/MyTabBar'
import { Application } from '../../../src/core/Application'
import { appProvider } from '../../../src/core/appProvider'
import { Surroundings } from '../../../src/elements/Surroundings'
import { setI18nConfig } from '../../../src/translations'
import { Places } from '../Places'
import { scrollTo } from '../scrollTo'
import { nextFrame } from '../steps'
import { KINDS, postOf } from './town'

setI18nConfig()
const application = new Application()
appProvider.setApplication(application)
const { mainNewsList, entityComments } = application.model

const LENGTH = 1000
/**
 * The bare lists get plain numbers, which serve as both key and content.
 */
const rows = Array.from({ length: LENGTH }, (_, at) => at)
const isAlone = location.search === '?alone'

runInAction(() => {
  // Alone, one post of each kind is enough, because these are only rendered to be measured. The
  // feed of the application gets all thousand.
  mainNewsList.syncFromApi(Array.from({ length: isAlone ? KINDS : LENGTH }, (_, at) => postOf(at)))
  mainNewsList.pagination.addPage('first', 0)
  // Ids count down from 100,000, so the first post has no comments and the second, 99,999, has 19.
  // Posts with an odd id also get the text of one comment.
  for (const { id, setCommentsCount } of mainNewsList.list) {
    setCommentsCount(Number(id) % 20)
    const comment = { comment_id: 1, space_id: '4', comment: 'My children loved it.' }
    if (Number(id) % 2) entityComments.open(id).setFromApi([comment])
  }
})
mainNewsList.onFocus()

/** Shows one post of each kind first, to know how high they are. */
const Plain = () => {
  // Renders twice: first the real posts in a plain scroll view, which is not virtual and so has
  // all of them in the document, then the list of texts with the heights found there.
  const cards = useRef<HostInstance[]>([])
  const [heights, setHeights] = useState<number[]>()
  // A layout effect runs before the browser paints, so the posts are measured and replaced without
  // being shown. The separator is added to each height. Row 23 later gets the height at index 3.
  useLayoutEffect(() => setHeights(cards.current.map(card => card.offsetHeight + NEWS_SEPARATOR_HEIGHT)), [])
  if (heights)
    return (
      <FlashList
        data={rows}
        keyExtractor={String}
        renderItem={({ item }) => <Text style={{ height: heights[item % KINDS] }}>{`Post ${item}`}</Text>}
      />
    )
  return (
    <ScrollView>
      {mainNewsList.mixedPosts.map((item, at) => (
        <View
          key={item.id}
          ref={(card: HostInstance | null) => {
            // React calls this with null when the card goes away. Skipping that keeps the elements
            // in the array free of gaps.
            if (card) cards.current[at] = card
          }}
        >
          <NewsListItem item={item} backTo={{ screen: 'MyNews' }} />
        </View>
      ))}
    </ScrollView>
  )
}

/**
 * Forty addresses take turns, so row 40 shows the picture of row 0 again. They contain the name
 * that the opening step looks for.
 */
const Pictures = () => (
  <FlashList
    data={rows}
    keyExtractor={String}
    renderItem={({ item }) => (
      <View>
        <Text>{`Post ${item}`}</Text>
        <Image source={{ uri: `/post.jpg?${item % 40}` }} style={{ width: 375, height: 375 }} />
      </View>
    )}
  />
)

/**
 * Stands outside the components so that a step can switch the bare list. The feed of the
 * application does not read it.
 */
const shown = observable.box<'pictures' | 'posts'>('pictures')

const Feed = observer(() => {
  if (!isAlone) return <MainNewsList />
  return shown.get() === 'pictures' ? <Pictures /> : <Plain />
})

const places = Array.from({ length: 20 }, (_, at) =>
  application.model.spaces.addFromApi({
    id: `place ${at}`,
    type: 'community',
    name: 'The small bakery',
    avatar: '/avatar.jpg',
  }),
)
const Start = () => <Places places={places} />

const Tab = createBottomTabNavigator()
/**
 * The steps press no real tab but navigate through this ref.
 */
const navigation = createNavigationContainerRef<Record<string, undefined>>()

/** From the press on the tab until the first post is complete. */
export const open = async () => {
  // The feed is not the first tab, and tabs are mounted when they are first visited, so this call
  // is what begins its rendering.
  navigation.navigate('MyNews')
  // The pictures of the places on the first tab have another address, so they cannot end the step
  // too early.
  const isThere = () =>
    [...document.images].some(({ src, complete }) => complete && src.includes('/post.jpg'))
  while (!isThere()) await nextFrame()
}

/**
 * Navigates again so that it does not depend on the step before. The frame in between gives the
 * bare list time to change from pictures to texts before the scrolling looks for a long list. From
 * the top, 10,000 points take five seconds.
 */
export const scrollABit = async () => {
  navigation.navigate('MyNews')
  runInAction(() => shown.set('posts'))
  await nextFrame()
  await scrollTo(10_000)
}

registerRootComponent(() => (
  <Surroundings>
    <NavigationContainer ref={navigation}>
      <Tab.Navigator
        screenOptions={{ headerShown: false }}
        tabBar={props => (
          <>
            <MyTabBar {...props} />
            <PostRehearsal />
          </>
        )}
      >
        <Tab.Screen name="Spaces" component={Start} />
        <Tab.Screen name="MyNews" component={Feed} />
      </Tab.Navigator>
    </NavigationContainer>
  </Surroundings>
))
