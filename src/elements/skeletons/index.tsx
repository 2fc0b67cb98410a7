/*
 * Binds the looks in `skeletons` to components without props. One look usually makes one
 * component, but InterestingPostSkeleton stacks three, of which only the grid scrolls.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { Skeleton } from './Skeleton'
import { skeletons } from './shapes'

/**
 * Call it at module level: during a render it would give a new component type each time, and React
 * would remount it.
 */
const of = (name: keyof typeof skeletons) => () => <Skeleton {...skeletons[name]} />

export const ContactProfileTabSkeleton = of('contactProfileTab')
export const FavoritesTabSkeleton = of('favoritesTab')
export const MySpacesSkeleton = of('mySpaces')
export const MyAdvertisingSkeleton = of('myAdvertising')
export const FilterTabSkeleton = of('filterTab')
export const HighlightsSkeleton = of('highlights')
export const SubscriptionsCountSkeleton = of('subscriptionsCount')

export const InterestingPostSkeleton = () => (
  <View style={styles.fill}>
    <Skeleton {...skeletons.interestingStrip} />
    <Skeleton {...skeletons.interestingTitle} />
    <ScrollView showsVerticalScrollIndicator={false}>
      <Skeleton {...skeletons.interestingGrid} />
    </ScrollView>
  </View>
)

const styles = StyleSheet.create({ fill: { flex: 1 } })
