import type { SharedValue } from 'react-native-reanimated'

export const ClusterSpacesBottomSheet = (_: { animatedValue: SharedValue<number> }) => null
