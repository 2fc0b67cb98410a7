/*
 * Lays a spinner over the current screen when the wait for the next one has lasted. The observer
 * follows `needsSign` in the application's store, and `useLasting` turns it into the decision
 * whether to draw.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../core/appProvider'
import { Theme, withOpacity } from '../utils/theme'
import { Spinner } from './Spinner'
import { useLasting } from './useLasting'

/** Says that the next screen is on its way. What lies below can still be used, and left. */
export const AwaitedScreenSign = observer(() => {
  // The hook stands before the early return because React needs the same hooks at every drawing.
  const isSlow = useLasting(appProvider.application.awaitedScreen.needsSign)
  if (!isSlow) return null
  return (
    <View pointerEvents="none" style={styles.place}>
      <View style={styles.sign}>
        <Spinner size="large" />
      </View>
    </View>
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  sign: {
    padding: Theme.space16,
    borderRadius: Theme.space16,
    backgroundColor: Theme.bgColor,
    boxShadow: `0 ${aligned(4)}px ${aligned(24)}px ${withOpacity(Theme.mainDark, 0.22)}`,
  },
})
