/*
 * Provides a sample screen with a header above thirty numbered rows in a ScrollListWithShadow.
 */
import { StyleSheet, Text } from 'react-native'
import type { Samples } from '../../dev/samples'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { ScreenHeader } from '../headers/ScreenHeader'
import { Screen } from '../Screen'
import { ScrollListWithShadow } from './ScrollListWithShadow'

export const samples: Samples = {
  'List scroll view': {
    // The ref scrolls to 30 without animation once the view is mounted, as the shadow shows only
    // at an offset above 0. On unmounting the ref may get null, hence the optional call. An
    // opacity of 0.5 makes the darkest stop of the shade 0.5 × 0.5 = 0.25.
    full: () => (
      <Screen safearea>
        <ScreenHeader usedSafeArea title={strings('common.edit')} centered />
        <ScrollListWithShadow
          listType="ScrollView"
          shadowOpacity={0.5}
          scrollViewProps={{ showsVerticalScrollIndicator: false }}
          ref={view => view?.scrollTo({ y: 30, animated: false })}
        >
          {Array.from({ length: 30 }, (_, at) => `${at + 1}`).map(row => (
            <Text key={row} style={styles.row}>
              {row}
            </Text>
          ))}
        </ScrollListWithShadow>
      </Screen>
    ),
  },
}

const styles = StyleSheet.create({
  row: { padding: Theme.space16, borderBottomWidth: 1, borderColor: Theme.bgColorLightGray },
})
