import { StyleSheet, Text, View } from 'react-native'
import type { Samples } from '../dev/samples'
import { glyphNames } from '../utils/glyphs'
import { Theme } from '../utils/theme'
import { Icon } from './Icon'
import { Screen } from './Screen'

export const samples: Samples = {
  Icons: {
    full: () => (
      <Screen safearea style={styles.grid}>
        {glyphNames.map(name => (
          <View key={name} style={styles.cell}>
            <Icon name={name} size={24} color={Theme.mainDark} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </View>
        ))}
      </Screen>
    ),
  },
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start', padding: 4 },
  cell: { width: 45, height: 50, alignItems: 'center' },
  name: { fontFamily: Theme.fontFamilyRegular, fontSize: 7, color: Theme.grayIconColor },
})
