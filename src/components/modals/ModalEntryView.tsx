/*
 * Places one modal over the screen, with a pressable layer beneath its content, and hands the
 * entry down through context. Components inside the content read it with useModalEntry, and so can
 * tell the controller which showing they belong to.
 */
import { observer } from 'mobx-react-lite'
import { createContext, use } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import type { ModalController } from '../../models/kit/ModalController'
import type { ModalEntry } from '../../models/kit/ModalEntry'
import { dialogPlace } from './dialogPlace'
import { fadeIn, fadeOut } from './motion'

/**
 * The undefined default is what lets useModalEntry notice a call from outside a modal and throw.
 */
const CurrentEntry = createContext<ModalEntry | undefined>(undefined)

/** The entry that a modal's content belongs to. */
export const useModalEntry = (): ModalEntry => {
  const entry = use(CurrentEntry)
  if (entry) return entry
  throw new Error('Only the content of a modal has an entry')
}

/** One modal with its backdrop. A sheet lays itself out and dims the screen itself. */
export const ModalEntryView = observer(({ ctrl, entry }: { ctrl: ModalController; entry: ModalEntry }) => {
  // A dialog gets dialogPlace and fades in; other types appear without an entering animation here.
  // Both fade out.
  const isDialog = entry.type === 'dialog'
  return (
    <Animated.View
      style={[StyleSheet.absoluteFill, { zIndex: entry.order }, isDialog && dialogPlace]}
      entering={isDialog ? fadeIn : undefined}
      exiting={fadeOut}
    >
      <Pressable
        accessible={false}
        aria-hidden
        style={StyleSheet.absoluteFill}
        onPress={() => ctrl.canHideLastEntry && ctrl.hide()}
      />
      <CurrentEntry value={entry}>{entry.render(entry)}</CurrentEntry>
    </Animated.View>
  )
})
