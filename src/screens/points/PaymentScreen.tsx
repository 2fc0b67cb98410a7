/*
 * Shows the web page of a checkout and passes each address it goes to, along with the checkout, to
 * followCheckout. The screen does not judge the addresses itself; it watches checkout.isOver and
 * goes back once that is true.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { KeyboardAvoidingView, StyleSheet } from 'react-native'
import { CALL_BAR_HEIGHT } from '../../components/calls/CallBar'
import { useIsOnTop } from '../../components/navigation/useIsOnTop'
import { appProvider } from '../../core/appProvider'
import { LoadedWebPage } from '../../elements/LoadedWebPage'
import { Screen } from '../../elements/Screen'
import type { Checkout } from '../../models/points/Checkout'
import { strings } from '../../translations'

interface Props {
  route: { params: { checkout: Checkout } }
}

/** Where points are paid for. It closes by itself when that has ended, but never from under another screen. */
export const PaymentScreen = observer(({ route }: Props) => {
  const { checkout } = route.params
  const { model, followCheckout, navigateBack } = appProvider.application
  // One flag sets both the safe area and the keyboard offset: true gives an offset of 0, false the
  // height of the call bar.
  const { disableSafeArea } = model.callServiceController
  // The hook must stay on the left of &&. On the right it would be skipped until the checkout is
  // over, and React needs the same hooks at each render.
  const isDone = useIsOnTop() && checkout.isOver
  // A checkout that ends under another screen leaves isDone false; it turns true when this one is
  // on top again, and the effect then goes back.
  useEffect(() => {
    if (isDone) navigateBack()
  }, [isDone, navigateBack])
  return (
    <Screen safearea={disableSafeArea}>
      <KeyboardAvoidingView
        behavior="padding"
        keyboardVerticalOffset={disableSafeArea ? 0 : CALL_BAR_HEIGHT}
        style={styles.page}
      >
        <LoadedWebPage
          title={strings('points.buy')}
          address={checkout.address}
          home={checkout.address}
          onNavigate={({ address }) => followCheckout(checkout, address)}
        />
      </KeyboardAvoidingView>
    </Screen>
  )
})

const styles = StyleSheet.create({ page: { flex: 1 } })
