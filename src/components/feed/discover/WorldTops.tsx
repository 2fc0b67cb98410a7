/*
 * Shows the discover header and, below it, a row of top profiles and a row of top spaces. Each row
 * is left out while its list is empty, and its title opens a screen with that same list. Scrolling
 * is reported to the owner, which hands the last offset back as startAt when the mode is switched.
 */
import { observer } from 'mobx-react-lite'
import { type PropsWithChildren, useRef } from 'react'
import { ScrollView, type ScrollViewInstance } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { appProvider } from '../../../core/appProvider'
import type { ScrollHandler } from '../../../elements/lists/ScrollShadowOverlayHoc'
import { TopListType } from '../../../models/enumerations'
import { strings } from '../../../translations'
import { InterestProfileList } from '../../spaces/InterestProfileList'
import { InterestSpacesList } from '../../spaces/InterestSpacesList'
import { DiscoverHeader, type DiscoverHeaderProps } from './DiscoverHeader'
import { PillTitle } from './PillTitle'
import { useStartAt } from './useStartAt'

/**
 * Takes over just two of the header's props. The others are optional there, and the header copes
 * without them.
 */
interface WorldTopsProps extends Pick<DiscoverHeaderProps, 'mode' | 'onSelectMode'> {
  scrollHandler?: ScrollHandler
  /** How far it is scrolled at first. */
  startAt: number
}

/** The most interesting people and places of the whole world. */
export const WorldTops = observer(({ scrollHandler, startAt, ...header }: WorldTopsProps) => {
  const { model, navigateToTopListScreen } = appProvider.application
  const { worldTopProfilesList: profiles, worldTopSpacesList: spaces } = model
  const view = useRef<ScrollViewInstance>(null)
  // Runs in a layout effect and without animation, so the view is moved before it is first
  // painted. If the grid was left at 400, this view starts at 400; a start of 0 scrolls nothing.
  useStartAt(startAt, y => view.current?.scrollTo({ y, animated: false }))
  return (
    <ScrollView
      ref={view}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={scrollHandler}
    >
      <DiscoverHeader {...header} />
      {!profiles.emptyList && (
        <Row
          title={strings('people.top ')}
          onPress={() => navigateToTopListScreen(TopListType.Profiles, profiles, strings('people.top.world'))}
        >
          <InterestProfileList list={profiles} />
        </Row>
      )}
      {!spaces.emptyList && (
        <Row
          title={strings('space.top')}
          onPress={() => navigateToTopListScreen(TopListType.Spaces, spaces, strings('place.top.world'))}
        >
          <InterestSpacesList list={spaces} />
        </Row>
      )}
    </ScrollView>
  )
})

interface RowProps {
  title: string
  /** Shows all of them. */
  onPress: () => void
}

/**
 * The fade runs when the row is mounted, for instance when its list gets its first entries. Title
 * and content share one animated view, so they appear together.
 */
const Row = ({ title, onPress, children }: PropsWithChildren<RowProps>) => (
  <Animated.View entering={FadeIn}>
    <PillTitle text={title} onPress={onPress} />
    {children}
  </Animated.View>
)
