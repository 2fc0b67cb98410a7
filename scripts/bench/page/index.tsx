/**
 * The page of a place with 200 posts, opened from a list of places. With `?alone` the same list opens an empty screen,
 * and the same posts stand without a header.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { registerRootComponent } from 'expo'
import { useState } from 'react'
import { Text, View } from 'react-native'
import type { Wire } from '../../../src/api/ServerTypes'
import { Mode } from '../../../src/components/feed/ListModeBox'
import { useAutoplay } from '../../../src/components/feed/media/mediaInView'
import { MyTabBar } from '../../../src/components/navigation/MyTabBar'
import { tabRoutes } from '../../../src/components/navigation/routeLists'
import { PageRowView } from '../../../src/components/spacePage/PageRowView'
import { pageRows } from '../../../src/components/spacePage/pageRows'
import { SpaceTabsBlock } from '../../../src/components/spacePage/SpaceTabsBlock'
import { Application } from '../../../src/core/Application'
import { appProvider } from '../../../src/core/appProvider'
import { List } from '../../../src/elements/lists/List'
import { Screen } from '../../../src/elements/Screen'
import { Surroundings } from '../../../src/elements/Surroundings'
import { ActiveTabs } from '../../../src/models/enumerations'
import { setI18nConfig } from '../../../src/translations'
import { Places } from '../Places'
import { moveFor, nextFrame, offer } from '../steps'

setI18nConfig()
// The application has to be set before the next line reads its model through the provider.
appProvider.setApplication(new Application())
const { spaces, spacePages } = appProvider.application.model

const bakery: Wire.Space = {
  id: '5',
  type: 'community',
  name: 'The small bakery',
  alias: 'small.bakery',
  description: 'We bake at night, so that you can have breakfast at seven.',
  cover: '/avatar.jpg?cover',
  avatar: '/avatar.jpg',
  categories: ['Bakery', 'Breakfast', 'Coffee'].map(name => ({ id: name, name })),
}
/**
 * Ids fall from 1000 to 801. Posts with an odd index have a picture, and those hundred pictures
 * share ten addresses, since only the odd remainders of 20 occur. The text is repeated one to four
 * times: the post at 3 has four repeats and picture 3, the one at 4 has one repeat and no picture.
 */
const posts: Wire.Post[] = Array.from({ length: 200 }, (_, at) => ({
  id: `${1000 - at}`,
  space: bakery,
  description: 'Soundcheck. The best hour of the day. '.repeat(1 + (at % 4)),
  attachments:
    at % 2
      ? [
          {
            id: `${at}`,
            original: `/avatar.jpg?${at % 20}`,
            width: 800,
            height: 600,
            mime_type: 'image/jpeg',
          },
        ]
      : [],
}))
spaces.addFromApi(bakery)
const places = Array.from({ length: 20 }, (_, at) =>
  spaces.addFromApi({ ...bakery, id: `place ${at}`, is_public: undefined }),
)
/**
 * A copy, because opening a page takes a place out of it, while the list on the first screen goes
 * on showing all twenty.
 */
const unopened = [...places]
/**
 * The page of the bakery is filled before anything is rendered, so scrolling it measures no
 * loading of posts. The cards that are pushed open other places and have none of this.
 */
const page = spacePages.open(bakery.id)
page.setRead()
page.newsList.syncFromApi(posts)
page.newsList.pagination.addPage('first', posts.length)

const Start = () => <Places places={places} />

const Page = () => (
  <Screen>
    <SpaceTabsBlock page={page} backTo="Space" />
  </Screen>
)

/** What the list knows of the next place is all that there is when its page opens. */
const Beginning = () => {
  // The initial function of the state runs when the screen is mounted, not when it renders again,
  // so a screen keeps its place. The first opened gets place 19, the next place 18. When none is
  // left, the bakery stands in.
  const [{ id } = bakery] = useState(() => unopened.pop())
  return (
    <Screen>
      <SpaceTabsBlock page={spacePages.open(id)} backTo="Space" />
    </Screen>
  )
}

/**
 * Takes its rows from the same function as the application, but puts them straight into a list. A
 * row without a key of its own goes by its kind, so there may be only one such row of each kind.
 */
const Posts = () => {
  const { frame, onScroll } = useAutoplay(page.newsList.autoplayCtrl)
  return (
    <Screen>
      <View ref={frame} style={{ flex: 1 }}>
        <List
          data={pageRows(page, ActiveTabs.Posts, Mode.Feed)}
          keyExtractor={row => ('key' in row ? row.key : row.kind)}
          getItemType={({ kind }) => kind}
          renderItem={({ item }) => (
            <PageRowView row={item} page={page} backTo="Space" mode={Mode.Feed} onSelectMode={() => {}} />
          )}
          onScroll={onScroll}
        />
      </View>
    </Screen>
  )
}

/**
 * Needs the heading although it is otherwise empty: the steps that open a card wait for one more
 * heading in the document.
 */
const Empty = () => (
  <Screen>
    <Text role="heading">{bakery.name}</Text>
  </Screen>
)

const isAlone = location.search === '?alone'
const Stack = createStackNavigator()
const Tab = createBottomTabNavigator()
/**
 * Lets the steps navigate from outside the components. It works once the container below is
 * mounted.
 */
const navigation = createNavigationContainerRef<Record<string, undefined>>()

/** Every page of the application stands in a tab container of its own. */
const Opened = () => (
  <Tab.Navigator
    initialRouteName="Space"
    screenOptions={{ headerShown: false }}
    tabBar={props => <MyTabBar {...props} />}
  >
    {tabRoutes.map(name => (
      <Tab.Screen key={name} name={name} component={isAlone ? Empty : Beginning} />
    ))}
  </Tab.Navigator>
)

// Screens underneath stay attached, so the headings of earlier cards remain in the document and
// their number grows with each push. Without animation, the steps measure the work of a page and
// not the length of a transition.
registerRootComponent(() => (
  <Surroundings>
    <NavigationContainer ref={navigation}>
      <Stack.Navigator
        detachInactiveScreens={false}
        screenOptions={{ headerShown: false, animation: 'none', cardStyle: { flex: 1 } }}
      >
        <Stack.Screen name="Start" component={Start} />
        <Stack.Screen name="Opened" component={Opened} />
        <Stack.Screen name="Scrolled" component={isAlone ? Posts : Page} />
      </Stack.Navigator>
    </NavigationContainer>
  </Surroundings>
))

/**
 * Looked up anew at each call, because the list that it returns does not follow later changes.
 */
const names = () => document.querySelectorAll('[role=heading]')

/** One more page above the others, until the name of the place has its room. */
const open = async (): Promise<void> => {
  // With two headings before the push, the new one is the third, at index 2. This relies on a new
  // card coming after the older ones in the document.
  const before = names().length
  navigation.dispatch(StackActions.push('Opened'))
  // A timer instead of a frame, so that the end is noticed without waiting for the next drawing.
  while (names().length === before) await new Promise(resolve => setTimeout(resolve))
  // Asking for the rectangle makes the browser lay out the new page now, so that the layout counts
  // towards this step.
  names()[before]?.getBoundingClientRect()
}

/**
 * Finds the element that scrolls, and first goes to its screen if another one is shown. The cards
 * that were opened before are taken off the stack, so that they do not lie under the list.
 */
const list = async (): Promise<Element> => {
  if (navigation.getCurrentRoute()?.name !== 'Scrolled') {
    navigation.dispatch(StackActions.popToTop())
    navigation.navigate('Scrolled')
  }
  for (;;) {
    await nextFrame()
    // Nothing marks the list, so it is known by its size: higher than 300 points, with more than
    // five times its height inside. At a height of 700 the content has to exceed 3,500. Until
    // enough rows are there, the loop tries again in the next frame.
    const found = [...document.querySelectorAll('div')].findLast(
      ({ scrollHeight, clientHeight }) => clientHeight > 300 && scrollHeight > 5 * clientHeight,
    )
    if (found) return found
  }
}

/**
 * Half a millisecond for each point makes 2,000 points a second: 1,000 points take 30 frames, and
 * 20,000 take 600.
 */
const scrollTo = async (end: number): Promise<void> => {
  const view = await list()
  await moveFor(end / 2, progress => {
    view.scrollTop = end * progress
  })
  // Back to the top, where the next step begins.
  view.scrollTop = 0
}

// The order matters: each of the first three pushes a card of its own, and the first scrolling
// step then clears them away.
offer({
  'the first card': open,
  'another card': open,
  'one more card': open,
  'the first posts': () => scrollTo(1000),
  'all posts': () => scrollTo(20_000),
})
