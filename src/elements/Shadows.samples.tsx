import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { SampleSheet } from '../dev/SampleSheet'
import type { Samples } from '../dev/samples'
import { calcShadowParams, ShadowType, withShadow } from '../utils/shadows'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'

/** As over a list that is scrolled so far. */
const SheetHeader = ({ offset }: { offset: number }) => {
  const scrolled = useSharedValue(offset)
  const shadow = useAnimatedStyle(() => calcShadowParams(scrolled.value))
  return (
    <Animated.View style={[withShadow(styles.card, { shadowType: ShadowType.BottomOnly }), shadow]}>
      <AppText>Scrolled by {offset}</AppText>
    </Animated.View>
  )
}

export const samples: Samples = {
  Shadows: {
    full: () => (
      <SampleSheet>
        {Object.values(ShadowType).map(shadowType => (
          <View key={shadowType} style={withShadow(styles.card, { shadowType })}>
            <AppText>{shadowType}</AppText>
          </View>
        ))}
        <SheetHeader offset={0} />
        <SheetHeader offset={30} />
      </SampleSheet>
    ),
  },
}

const styles = StyleSheet.create({
  card: {
    height: Theme.aligned(60),
    marginBottom: Theme.space30,
    borderRadius: Theme.cardBorderRadius,
    backgroundColor: Theme.bgColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
