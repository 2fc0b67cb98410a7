/** People's stories in their viewer or, with `?alone`, the same pictures in an image element. */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { registerRootComponent } from 'expo'
import { useState } from 'react'
import { HighlightsItem } from '../../../src/components/stories/HighlightsItem'
import { AppController } from '../../../src/core/AppController'
import { Application } from '../../../src/core/Application'
import { appProvider } from '../../../src/core/appProvider'
import { Screen } from '../../../src/elements/Screen'
import { Surroundings } from '../../../src/elements/Surroundings'
import { StoryViewScreen } from '../../../src/screens/stories/StoryViewScreen'
import { setI18nConfig } from '../../../src/translations'
import { nextFrame, offer } from '../steps'

/** How many stories each of how many people tells. */
const [STORIES, PEOPLE] = [5, 60]
/**
 * Two rounds of this, begun at story 5, end at story 205. Sixty people with five stories each have
 * 300, so there is always a next one; larger numbers need more people.
 */
const MANY = 100

const pictureOf = (story: number) => `/story.jpg?${story}`
/**
 * Stories are numbered through all people: person 2 has 10 to 14, and person 3 goes on with 15.
 * That is why the steps can find the next picture by adding one.
 */
const storiesOf = (person: number) =>
  Array.from({ length: STORIES }, (_, at) => {
    const story = STORIES * person + at
    return { id: `${story}`, media: pictureOf(story) }
  })

setI18nConfig()
const app = new Application()
appProvider.setApplication(app)
/**
 * Answers every request with the stories of the person whose id is asked for, whatever method is
 * named, so no server is needed.
 */
const call = async (_: string, { reel_id }: { reel_id: string }) => ({ stories: storiesOf(Number(reel_id)) })
app.api = { call } as unknown as Application['api']
const navigation = createNavigationContainerRef<Record<string, undefined>>()
app.model.appCtrl = new AppController(app.model)
// The ref is handed over before there is a container, and starts to work when that is mounted.
app.model.appCtrl.setNavigationRef(navigation)
const { highlightsList } = app.model
highlightsList.syncFromApi(
  Array.from({ length: PEOPLE }, (_, at) => ({ id: `${at}`, space: { id: `${at}`, name: `Person ${at}` } })),
)

const isAlone = location.search === '?alone'

/**
 * Carries the same labels as the buttons that the steps press in the viewer, so one set of steps
 * serves both. A story of -1 means that nothing is open; the button of person 1 shows story 5.
 */
const Alone = () => {
  const [story, show] = useState(-1)
  return (
    <>
      {[0, 1].map(person => (
        <button
          key={person}
          type="button"
          aria-label={`Story: Person ${person}`}
          onClick={() => show(STORIES * person)}
        />
      ))}
      <button type="button" aria-label="Next" onClick={() => show(story + 1)} />
      <button type="button" aria-label="Close" onClick={() => show(-1)} />
      {story >= 0 && <img alt="" src={pictureOf(story)} style={{ width: '100%' }} />}
    </>
  )
}

/**
 * Two people are enough here, as the steps open only persons 0 and 1. The others are reached by
 * going on from story to story.
 */
const Row = () => (
  <Screen>
    {highlightsList.list.slice(0, 2).map(highlight => (
      <HighlightsItem key={highlight.id} item={highlight} />
    ))}
  </Screen>
)

const Stack = createStackNavigator()
registerRootComponent(() => (
  <Surroundings>
    {isAlone ? (
      <Alone />
    ) : (
      <NavigationContainer ref={navigation}>
        <Stack.Navigator
          detachInactiveScreens={false}
          screenOptions={{ headerShown: false, animation: 'none', cardStyle: { flex: 1 } }}
        >
          <Stack.Screen name="Start" component={Row} />
          <Stack.Screen name="StoryView" component={StoryViewScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    )}
  </Surroundings>
))

/**
 * Does nothing if no element has this label; a step that then waits for a picture would not end.
 */
const press = (label: string) => document.querySelector<HTMLElement>(`[aria-label="${label}"]`)?.click()

/**
 * The story that was last waited for. Going on counts from here, so after person 1 is opened the
 * next picture awaited is 6, and the second hundred begins where the first ended.
 */
let shown = 0
/** Ends when the picture can be seen. */
const see = async (story: number): Promise<void> => {
  shown = story
  for (;;) {
    // Compares the end of the address and not just a part, or story 1 would also be found in the
    // address of story 10.
    const picture = [...document.images].find(({ src }) => src.endsWith(pictureOf(story)))
    // A picture may already be in the document while it is hidden or transparent, so being there
    // is not enough. Decoding is awaited too, because until then there is nothing to paint.
    if (picture?.checkVisibility({ opacityProperty: true })) return picture.decode()
    await new Promise(resolve => setTimeout(resolve))
  }
}

const open = (person: number) => async (): Promise<void> => {
  press(`Story: Person ${person}`)
  await see(STORIES * person)
}

/**
 * Each story has to be visible before the next press, and a frame follows it, so that the stories
 * are not rushed through between two drawings.
 */
const goOn = async (): Promise<void> => {
  for (let count = 0; count < MANY; count++) {
    press('Next')
    await see(shown + 1)
    await nextFrame()
  }
}

offer({
  'the first story after a tap': open(0),
  'the way back': async () => press('Close'),
  'a story after another tap': open(1),
  'a hundred more': goOn,
  'another hundred': goOn,
})
