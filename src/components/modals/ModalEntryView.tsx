import { observer } from 'mobx-react-lite'
import { createContext, useContext } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import type { ModalEntry } from '../../models/kit/ModalEntry'

const CurrentEntry = createContext<ModalEntry | undefined>(undefined)

/** The entry that a modal's content belongs to. */
export const useModalEntry = (): ModalEntry => {
  const entry = useContext(CurrentEntry)
  if (!entry) throw new Error('Only the content of a modal has an entry')
  return entry
}

/** Lets touches beside the content through to the backdrop. */
export const ModalEntryView = observer(({ entry }: { entry: ModalEntry }) => (
  <Animated.View
    aria-modal
    pointerEvents="box-none"
    style={[StyleSheet.absoluteFill, entry.type === 'dialog' && styles.dialog]}
    entering={entry.type === 'dialog' ? FadeIn.duration(150) : undefined}
    exiting={FadeOut.duration(150)}
  >
    <CurrentEntry.Provider value={entry}>{entry.render(entry)}</CurrentEntry.Provider>
  </Animated.View>
))

const styles = StyleSheet.create({ dialog: { alignItems: 'center', justifyContent: 'center' } })
