import type { SharedValue } from 'react-native-reanimated'

export const MapBottomSheet = (_: { animatedValue: SharedValue<number> }) => null
