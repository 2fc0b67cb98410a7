/*
 * Draws the row of tabs under the tab container and turns a press into a fresh start of the
 * pressed tab. The navigator hands over its state; the bar looks up a route for each section in
 * it, and draws nothing while the shown route belongs to those without a bar. One caption size is
 * worked out for the whole row before the items are drawn. A press goes out as a tabPress event
 * first, and pressTab then resets the filters and does the navigating.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppScreens, sections } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { textScale } from '../../elements/AppText'
import { Counter } from '../../elements/Counter'
import { FittedText } from '../../elements/FittedText'
import { Icon } from '../../elements/Icon'
import { SpotlightViewProvider } from '../../elements/SpotlightViewProvider'
import { useSnackAbove } from '../../elements/snackPlace'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { routesWithoutBar } from './routeLists'
import { pressTab, tabItems } from './tabItems'

const { aligned } = Theme
/**
 * The state of the navigator holds route names, so the keys are translated through AppScreens
 * before they are compared with it.
 */
const hidden: string[] = routesWithoutBar.map(key => AppScreens[key])

/**
 * The bar's style and the snack bar's distance both use this height, also above the corner button,
 * so they move together when it changes.
 */
export const TAB_BAR_HEIGHT = aligned(90)

export const MyTabBar = ({ state, navigation }: BottomTabBarProps) => {
  const shown = state.routes[state.index]
  const isHidden = !shown || hidden.includes(shown.name)
  // Stands before the early return because React needs the same hooks in the same order at each
  // render. A hidden bar passes 0, so no room is kept for it.
  useSnackAbove(isHidden ? 0 : TAB_BAR_HEIGHT)
  if (isHidden) return null
  const captionSize = sizeOfCaptions()
  return (
    <View role="tablist" style={styles.bar}>
      {sections.map(name => {
        const route = state.routes.find(candidate => candidate.name === name)
        if (!route) return null
        const focused = route === shown
        const press = () => {
          const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true })
          // The tab that is already focused only sends the event: its search and filters stay as
          // they are. A listener that prevents the default stops the reset and the navigation
          // together.
          if (!focused && !event.defaultPrevented) pressTab(appProvider.application, tabItems[name])
        }
        return <TabBarItem key={name} {...{ name, focused, captionSize }} onPress={press} />
      })}
    </View>
  )
}

/** Measured by the height of the letters, which are wider on average in Cyrillic. */
const widthOf = (caption: string): number => caption.length * (/[а-я]/i.test(caption) ? 0.65 : 0.54)

/** All captions have one size: 12 units, grown with the phone's texts as far as the longest has room. */
const sizeOfCaptions = (): number => {
  // Widths are in multiples of the font size: ten Cyrillic letters count 6.5, ten Latin ones 5.4.
  const longest = Math.max(...sections.map(name => widthOf(strings(tabItems[name].caption))))
  // With a window 375 wide, five sections and a padding of 2, the room is 75 - 4 = 71. If Theme.pt
  // is 1 and the longest caption counts 6.5, the size may be 10.9 at most, so 12 gives way.
  const room = Theme.windowWidth / sections.length - 2 * styles.item.paddingHorizontal
  return Math.min(12 * textScale(), room / Theme.pt / longest)
}

interface TabBarItemProps {
  name: (typeof sections)[number]
  focused: boolean
  captionSize: number
  onPress: () => void
}

const TabBarItem = ({ name, focused, captionSize, onPress }: TabBarItemProps) => {
  // The caption size already contains the phone's text scale, which is why the text below switches
  // off font scaling; otherwise it would be applied twice.
  const { caption, icon } = tabItems[name]
  const color = focused ? Theme.tintColor : Theme.grayIconColor
  return (
    <Touchable accessibilityRole="tab" aria-selected={focused} onPress={onPress} style={styles.item}>
      <Icon name={icon} size={aligned(24)} color={color} />
      <FittedText
        numberOfLines={1}
        allowFontScaling={false}
        maxFontSizeMultiplier={1}
        size={captionSize}
        lineHeight={captionSize * 1.25}
        color={color}
        style={styles.caption}
      >
        {strings(caption)}
      </FittedText>
      <TabBarCounter name={name} />
      <SpotlightViewProvider keyStep={`${name}-0`}>
        {view => <View ref={view} pointerEvents="none" style={styles.spotlight} />}
      </SpotlightViewProvider>
    </Touchable>
  )
}

/** What waits behind a tab. */
const TabBarCounter = observer(({ name }: Pick<TabBarItemProps, 'name'>) => {
  // Read in an observer of its own, so that a new count redraws the counter and not the whole bar.
  // Tabs without a badge function pass undefined.
  const { appCtrl } = appProvider.application.model
  return <Counter value={appCtrl && tabItems[name].badge?.(appCtrl)} style={styles.badge} />
})

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    width: '100%',
    height: TAB_BAR_HEIGHT,
    borderTopWidth: aligned(1),
    borderTopColor: Theme.bgColorLightGray,
    backgroundColor: Theme.bgColor,
  },
  item: {
    flex: 1,
    height: aligned(50),
    paddingHorizontal: aligned(2),
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  caption: { marginTop: aligned(2) },
  /** The first step of a tab's tour lights up the item with some room around it. */
  spotlight: { position: 'absolute', top: 0, bottom: aligned(-16), start: 0, end: 0 },
  badge: {
    position: 'absolute',
    top: 0,
    start: '50%',
    height: aligned(20),
    minWidth: aligned(20),
    borderRadius: aligned(10),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.tintColor,
  },
})
