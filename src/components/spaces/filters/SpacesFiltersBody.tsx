import { observer } from 'mobx-react-lite'
import { type PropsWithChildren, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  type DerivedValue,
  useAnimatedStyle,
  useDerivedValue,
  withTiming,
} from 'react-native-reanimated'
import { clipped } from '../../../elements/clipped'
import { SearchRow } from '../../../elements/forms/SearchRow'
import type { ScrollHandler } from '../../../elements/lists/ScrollShadowOverlayHoc'
import type { SpacesFiltersForm } from '../../../models/spaces/SpacesFiltersForm'
import { Theme } from '../../../utils/theme'
import { ChooseBrands } from './ChooseBrands'
import { FiltersModalContent } from './FiltersModalContent'
import { HorizontalList } from './HorizontalList'

const timing = { duration: 500 }

/**
 * The kinds, and below them the categories. These slide over the kinds to have more room: while they are scrolled,
 * and while a keyboard leaves little of the screen. Nothing is laid out anew on the way.
 */
export const SpacesFiltersBody = observer(({ form }: { form: SpacesFiltersForm }) => {
  const { list, showsCategories } = form
  const [height, setHeight] = useState(0)
  const [isScrolled, setScrolled] = useState(false)
  if (isScrolled && !showsCategories) setScrolled(false)
  const { focused, value } = list.searchField
  const isCovered = showsCategories && (isScrolled || focused || value !== '')

  /** A short list stays: with more room it could not be scrolled back. */
  const onScroll: ScrollHandler = ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
    const isLong = contentSize.height - height > layoutMeasurement.height
    setScrolled(contentOffset.y > 0 && (isScrolled || isLong))
  }
  const way = useDerivedValue<number>(() => withTiming(isCovered ? 1 : 0, timing), [isCovered])
  const fading = useAnimatedStyle(() => ({ opacity: 1 - way.value }))
  return (
    <View style={styles.body}>
      <Animated.View
        aria-hidden={isCovered}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={fading}
      >
        <FiltersModalContent form={form} />
      </Animated.View>
      {showsCategories && height > 0 && (
        <Sliding way={way} distance={height}>
          <HorizontalList list={list} />
          <SearchRow searchField={list.searchField} />
          <ChooseBrands list={list} onScroll={onScroll} hiddenHeight={isCovered ? 0 : height} />
        </Sliding>
      )}
    </View>
  )
})

interface SlidingProps {
  /** From 0 to 1. */
  way: DerivedValue<number>
  distance: number
}

/** A view of its own, so that it stands in its place from the first moment. */
const Sliding = ({ way, distance, children }: PropsWithChildren<SlidingProps>) => {
  const place = useAnimatedStyle(
    () => ({ transform: [{ translateY: distance * (1 - way.value) }] }),
    [distance],
  )
  return <Animated.View style={[styles.categories, place]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  body: { flex: 1, ...clipped },
  categories: { ...StyleSheet.absoluteFill, backgroundColor: Theme.bgColor },
})
