import { observer } from 'mobx-react-lite'
import { createContext, use } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import type { ModalController } from '../../models/kit/ModalController'
import type { ModalEntry } from '../../models/kit/ModalEntry'
import { covered, useCoveredOnceGone } from '../covered'
import { snackRoom } from '../snackPlace'
import { Fading } from './Arriving'
import { Backdrop } from './Backdrop'
import { dialogPlace } from './dialogPlace'
import { linger } from './motion'

const CurrentEntry = createContext<ModalEntry | undefined>(undefined)

/** The entry that a modal's content belongs to. */
export const useModalEntry = (): ModalEntry => {
  const entry = use(CurrentEntry)
  if (entry) return entry
  throw new Error('Only the content of a modal has an entry')
}

/** One modal with its backdrop. A sheet lays itself out and dims the screen itself. */
export const ModalEntryView = observer(({ ctrl, entry }: { ctrl: ModalController; entry: ModalEntry }) => {
  const view = useCoveredOnceGone()
  const content = (
    <>
      <Backdrop onPress={() => ctrl.canHideLastEntry && ctrl.hideLast()} />
      <CurrentEntry value={entry}>{entry.render(entry)}</CurrentEntry>
    </>
  )
  return (
    <Animated.View
      ref={view}
      exiting={linger}
      style={[StyleSheet.absoluteFill, { zIndex: entry.order }]}
      {...covered(entry !== ctrl.lastEntry)}
    >
      {entry.type === 'dialog' ? (
        <Fading style={dialogPlace}>
          <View style={styles.beside} />
          {content}
          <View pointerEvents="none" style={[styles.beside, { minHeight: snackRoom() }]} />
        </Fading>
      ) : (
        content
      )}
    </Animated.View>
  )
})

/** Keeps a dialog in the middle, as long as there is room enough. */
const styles = StyleSheet.create({ beside: { flexGrow: 1 } })
