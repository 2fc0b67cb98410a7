/*
 * Puts the collapsing button over a list of thirty rows, to be tried by scrolling. Each scroll
 * event goes to `processOnScrollForCollapse` together with the button's handle, which then
 * collapses or expands it.
 */
import { useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { Samples } from '../../dev/samples'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { Screen } from '../Screen'
import { AnimatedWidthButton, type CollapsibleButton } from './AnimatedWidthButton'

const List = () => {
  // Null until the button is mounted. The handler reads `current` at each event, not at render,
  // and null is accepted there.
  const button = useRef<CollapsibleButton>(null)
  // A throttle of 16 ms lets through about one event a frame. The button stands after the list so
  // that it is drawn on top.
  return (
    <Screen safearea>
      <ScrollView
        scrollEventThrottle={16}
        onScroll={event => AnimatedWidthButton.processOnScrollForCollapse(button.current, event)}
      >
        {Array.from({ length: 30 }, (_, at) => `${at + 1}`).map(row => (
          <AppText key={row} style={styles.row}>
            {row}
          </AppText>
        ))}
      </ScrollView>
      <View style={styles.place}>
        <AnimatedWidthButton ref={button} text={strings('space.add')} />
      </View>
    </Screen>
  )
}

export const samples: Samples = { AnimatedWidthButton: { full: () => <List /> } }

const styles = StyleSheet.create({
  row: { padding: Theme.space16, borderBottomWidth: 1, borderColor: Theme.bgColorLightGray },
  place: { position: 'absolute', bottom: Theme.space20, end: Theme.space16 },
})
