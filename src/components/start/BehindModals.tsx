import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { covered } from '../../elements/covered'
import type { ModalController } from '../../models/kit/ModalController'
import { isAlertShown } from '../../platform/alert'
import { useRest } from './useRest'

/** What the modals lie over. One whose code is yet to come covers nothing. */
export const BehindModals = observer(({ ctrl, children }: PropsWithChildren<{ ctrl: ModalController }>) => {
  const canDraw = useRest() !== undefined
  return (
    <View style={styles.behind} {...covered(canDraw && (ctrl.isVisible || isAlertShown()))}>
      {children}
    </View>
  )
})

const styles = StyleSheet.create({ behind: { flex: 1 } })
