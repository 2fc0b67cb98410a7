/*
 * Draws one card for each value of `ShadowType`, with that shadow put on by `withShadow` and its
 * value written inside. The list is read from `ShadowType` itself, so a shadow added there appears
 * here without an edit.
 */
import { StyleSheet, View } from 'react-native'
import { SampleSheet } from '../dev/SampleSheet'
import type { Samples } from '../dev/samples'
import { ShadowType, withShadow } from '../utils/shadows'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'

export const samples: Samples = {
  Shadows: {
    full: () => (
      <SampleSheet>
        {Object.values(ShadowType).map(shadowType => (
          <View key={shadowType} style={withShadow(styles.card, { shadowType })}>
            <AppText>{shadowType}</AppText>
          </View>
        ))}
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
