import { Pressable, StyleSheet, View } from 'react-native'
import type { ShowClock } from '../../models/media/ShowClock'
import { strings } from '../../translations'
import { createPressGate } from '../../utils/pressGate'

/** In milliseconds. A shorter press is a tap. */
const HOLD = 200

export interface TapHalvesProps {
  /** Stands while a finger lies on the page, so that nothing moves on under it. */
  clock: ShowClock
  /** A longer press does no more than that. Otherwise it is a tap, however long it takes. */
  canHold?: boolean
  onPrevious: () => unknown
  onNext: () => unknown
}

/** The same for every page, since quick taps go on from one to the next. */
const pressPrevious = createPressGate()
const pressNext = createPressGate()

/** The whole page takes taps: one half leads back, the other on, in the direction of reading. */
export const TapHalves = ({ clock, canHold, onPrevious, onNext }: TapHalvesProps) => (
  <View style={styles.page}>
    {[
      { label: 'common.previous', press: pressPrevious, onTap: onPrevious },
      { label: 'common.next', press: pressNext, onTap: onNext },
    ].map(({ label, press, onTap }) => (
      <Pressable
        key={label}
        role="button"
        aria-label={strings(label)}
        delayLongPress={HOLD}
        // Whoever takes long presses gets no press after them.
        onLongPress={canHold ? () => {} : undefined}
        onPressIn={() => clock.hold('press')}
        onPressOut={() => clock.hold('press', false)}
        onPress={({ nativeEvent }) => {
          // Phones tell of the end of a short press later than of the press.
          clock.hold('press', false)
          press(onTap, nativeEvent)
        }}
        style={styles.half}
      />
    ))}
  </View>
)

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  half: { flex: 1 },
})
