import { observer } from 'mobx-react-lite'
import { startTransition, useState } from 'react'
import { type NativeScrollEvent, Platform, StyleSheet, View } from 'react-native'
import type { SpaceType } from '../../api/ServerTypes'
import { SideScroll } from '../../elements/lists/SideScroll'
import type { TopList } from '../../models/spaces/TopList'
import { isRTL } from '../../translations'
import { Theme } from '../../utils/theme'
import { SpaceCard } from './SpaceCard'
import { CARD_WIDTH } from './SpaceCardWrapper'

const AROUND = Theme.aligned(15)
const STEP = CARD_WIDTH + 2 * AROUND
/** The cards that stand ready beyond the edge of the screen. */
const AHEAD = 3

/** The first spaces of a top list side by side. A card is made when it is about to come into sight. */
export const SpaceCardsRow = observer(({ list, type }: { list: TopList; type: SpaceType }) => {
  const [reached, setReached] = useState(AHEAD)
  if (list.emptyList) return null
  return (
    <SideScroll
      scrollEventThrottle={100}
      onScroll={({ nativeEvent }) => {
        const inSight = Math.ceil(distanceFromStart(nativeEvent) / STEP)
        startTransition(() => setReached(before => Math.max(before, inSight + AHEAD)))
      }}
    >
      {list.first20.map((space, at) => (
        <View key={space.id} style={styles.place}>
          {at < reached && <SpaceCard space={space} type={type} />}
        </View>
      ))}
    </SideScroll>
  )
})

/** Where reading goes to the left, a phone counts from the left all the same, and a browser backwards. */
const distanceFromStart = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent): number =>
  isRTL && Platform.OS !== 'web'
    ? contentSize.width - layoutMeasurement.width - contentOffset.x
    : Math.abs(contentOffset.x)

const styles = StyleSheet.create({
  place: { width: STEP, paddingHorizontal: AROUND, paddingVertical: Theme.space20 },
})
