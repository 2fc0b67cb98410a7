import { StyleSheet, View } from 'react-native'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** So wide is the ring with the light line inside it. */
export const RING_WIDTH = aligned(4)

interface StoriesRingProps {
  /** Of the box around whose edge it lies. */
  radius: number
  isViewed?: boolean
}

/** Around the picture of a space that has stories to tell. */
export const StoriesRing = ({ radius, isViewed }: StoriesRingProps) => (
  <View
    pointerEvents="none"
    style={[styles.ring, { borderRadius: radius }, isViewed && { borderColor: Theme.lightBlueColor }]}
  >
    <View style={[styles.gap, { borderRadius: radius - COLOURED }]} />
  </View>
)

const COLOURED = aligned(3)

const styles = StyleSheet.create({
  ring: { ...StyleSheet.absoluteFill, borderWidth: COLOURED, borderColor: Theme.tintColor },
  gap: { flex: 1, borderWidth: RING_WIDTH - COLOURED, borderColor: Theme.bgColor },
})
