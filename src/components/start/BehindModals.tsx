/*
 * Wraps its children in a view that counts as covered while a modal is visible or an alert is
 * shown, once the rest of the application can be drawn.
 */
import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ModalController } from '../../models/kit/ModalController'
import { isAlertShown } from '../../platform/alert'
import { useCoveredByRest } from './useCoveredByRest'

/** What the modals lie over. */
export const BehindModals = observer(({ ctrl, children }: PropsWithChildren<{ ctrl: ModalController }>) => (
  <View style={styles.behind} {...useCoveredByRest(ctrl.isVisible || isAlertShown())}>
    {children}
  </View>
))

const styles = StyleSheet.create({ behind: { flex: 1 } })
