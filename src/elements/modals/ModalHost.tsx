import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import type { ModalController } from '../../models/kit/ModalController'
import { isAlertShown } from '../../platform/alert'
import { covered } from '../covered'
import { AlertHost } from './AlertHost'
import { ModalEntryView } from './ModalEntryView'

/**
 * Draws the open modals over the whole application. It stays when none is open, so that the last one has
 * something to fade out in.
 */
export const ModalHost = observer(({ ctrl }: { ctrl: ModalController }) => (
  <>
    <View
      style={StyleSheet.absoluteFill}
      pointerEvents={ctrl.isVisible ? 'auto' : 'none'}
      {...covered(isAlertShown())}
    >
      {ctrl.entries.map(entry => (
        <ModalEntryView key={entry.id} ctrl={ctrl} entry={entry} />
      ))}
    </View>
    <AlertHost />
  </>
))
