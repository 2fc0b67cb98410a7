import { observer } from 'mobx-react-lite'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import type { ModalController } from '../../models/kit/ModalController'
import { Theme, withOpacity } from '../../utils/theme'
import { ModalEntryView } from './ModalEntryView'

/** Draws the open modals over the whole application. */
export const ModalHost = observer(({ ctrl }: { ctrl: ModalController }) => (
  // Stays when the last modal has gone, so that there is something for it to fade out in.
  <View style={StyleSheet.absoluteFill} pointerEvents={ctrl.isVisible ? 'auto' : 'none'}>
    {ctrl.isVisible && <Backdrop ctrl={ctrl} />}
    {ctrl.entries.map(entry => (
      <ModalEntryView key={entry.id} entry={entry} />
    ))}
  </View>
))

const Backdrop = observer(({ ctrl }: { ctrl: ModalController }) => (
  <Animated.View
    style={StyleSheet.absoluteFill}
    entering={FadeIn.duration(150)}
    exiting={FadeOut.duration(150)}
  >
    <Pressable
      accessible={false}
      style={[StyleSheet.absoluteFill, ctrl.lastEntry?.type === 'dialog' && styles.dimmed]}
      onPress={() => ctrl.canHideLastEntry && ctrl.hide()}
    />
  </Animated.View>
))

const styles = StyleSheet.create({ dimmed: { backgroundColor: withOpacity(Theme.mainDark, 0.35) } })
