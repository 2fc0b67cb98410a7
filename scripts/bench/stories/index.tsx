/** A reel of stories and its viewer or, with `?alone`, the same pictures in an image element. */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { registerRootComponent } from 'expo'
import { useState } from 'react'
import type { Wire } from '../../../src/api/ServerTypes'
import { HighlightsItem } from '../../../src/components/stories/HighlightsItem'
import { AppController } from '../../../src/core/AppController'
import { Application } from '../../../src/core/Application'
import { appProvider } from '../../../src/core/appProvider'
import { Screen } from '../../../src/elements/Screen'
import { Surroundings } from '../../../src/elements/Surroundings'
import { Highlight } from '../../../src/models/stories/Highlight'
import { StoryViewScreen } from '../../../src/screens/stories/StoryViewScreen'
import { setI18nConfig } from '../../../src/translations'
import { nextFrame, offer } from '../steps'

const COUNT = 100

setI18nConfig()
const app = new Application()
appProvider.setApplication(app)
const tell = (id: string, count: number): Wire.Story[] =>
  Array.from({ length: count }, (_, at) => ({ id: `${id}${at}`, media: `/story.jpg?${id}${at}` }))
/** Most people tell a few stories a day. */
const reels: Record<string, Wire.Story[]> = {
  a: tell('a', 5),
  b: tell('b', 5),
  long: tell('long', 2 * COUNT + 1),
}
const call = async (_: string, { reel_id }: { reel_id: string }) => ({ stories: reels[reel_id] })
app.api = { call } as unknown as Application['api']
const navigation = createNavigationContainerRef<Record<string, undefined>>()
app.model.appCtrl = new AppController(app.model)
app.model.appCtrl.setNavigationRef(navigation)
const highlights = Object.keys(reels).map(id => {
  const highlight = new Highlight()
  highlight.setFromApi({ id, space: { id, name: id } })
  return highlight
})

const isAlone = location.search === '?alone'
const label = (name: string) => document.querySelector<HTMLElement>(`[aria-label^="${name}"]`)

const Alone = () => {
  const [{ reel, at }, show] = useState({ reel: '', at: 0 })
  const picture = reels[reel]?.[at]
  return (
    <>
      {Object.keys(reels).map(id => (
        <button
          key={id}
          type="button"
          aria-label={`Story: ${id}`}
          onClick={() => show({ reel: id, at: 0 })}
        />
      ))}
      <button type="button" aria-label="Next" onClick={() => show({ reel, at: at + 1 })} />
      <button type="button" aria-label="Close" onClick={() => show({ reel: '', at: 0 })} />
      {picture && <img alt="" src={picture.media} style={{ width: '100%' }} />}
    </>
  )
}

const Reel = () => (
  <Screen>
    {highlights.map(highlight => (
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
          <Stack.Screen name="Start" component={Reel} />
          <Stack.Screen name="StoryView" component={StoryViewScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    )}
  </Surroundings>
))

/** Ends when the picture can be seen. */
const see = async (name: string): Promise<void> => {
  for (;;) {
    const picture = [...document.images].find(({ src }) => src.endsWith(`.jpg?${name}`))
    if (picture?.checkVisibility({ opacityProperty: true })) return picture.decode()
    await new Promise(resolve => setTimeout(resolve))
  }
}

const open = (reel: string) => async (): Promise<void> => {
  label(`Story: ${reel}`)?.click()
  await see(`${reel}0`)
}

let shown = 0
const goOn = async (): Promise<void> => {
  for (const end = shown + COUNT; shown < end; ) {
    label('Next')?.click()
    await see(`long${++shown}`)
    await nextFrame()
  }
}

const close = async () => label('Close')?.click()

offer({
  'from a tap to the first story': open('a'),
  'its end': close,
  'from another tap': open('b'),
  'the next end': close,
  'a long reel': open('long'),
  'a hundred stories': goOn,
  'a hundred more': goOn,
})
