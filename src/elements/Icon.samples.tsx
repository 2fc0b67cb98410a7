/*
 * Lays out every name of `glyphNames` in a wrapping grid, each glyph above its own name, so that
 * all of them can be looked over on one screen.
 */
import { StyleSheet, View } from 'react-native'
import type { Samples } from '../dev/samples'
import { glyphNames } from '../utils/glyphs'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'
import { Icon } from './Icon'
import { Screen } from './Screen'

export const samples: Samples = {
  Icons: {
    full: () => (
      <Screen safearea style={styles.grid}>
        {glyphNames.map(name => (
          <View key={name} style={styles.cell}>
            <Icon name={name} size={24} color={Theme.mainDark} />
            <AppText numberOfLines={1} size={7} color={Theme.grayIconColor}>
              {name}
            </AppText>
          </View>
        ))}
      </Screen>
    ),
  },
}

/**
 * A cell has a fixed width, so a long name is cut to its one line.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start', padding: 4 },
  cell: { width: 45, height: 50, alignItems: 'center' },
})
