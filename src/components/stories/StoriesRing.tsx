import { StyleSheet, View } from 'react-native'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

interface StoriesRingProps {
  /** Of the box around whose edge it lies. */
  radius: number
  /** Of the coloured line. Inside it lies a thin light one. */
  width?: number
  isViewed?: boolean
}

/** Around the picture of a space that has stories to tell. */
export const StoriesRing = ({ radius, width = aligned(3), isViewed }: StoriesRingProps) => (
  <View
    pointerEvents="none"
    style={[
      styles.ring,
      { borderRadius: radius, borderWidth: width },
      isViewed && { borderColor: Theme.blueH500Color },
    ]}
  >
    <View style={[styles.gap, { borderRadius: radius - width }]} />
  </View>
)

const styles = StyleSheet.create({
  ring: { ...StyleSheet.absoluteFill, borderColor: Theme.tintColor },
  gap: { flex: 1, borderWidth: aligned(1), borderColor: Theme.bgColor },
})
