import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { useSnackAboveFoot } from '../../elements/snackPlace'
import { Theme } from '../../utils/theme'
import { BottomInset } from './BottomInset'

/** Where messages are written, and what stands around that. The snack bar lies above it, and has room of its own for a notice that lasts. */
export const ChatFoot = observer(({ children }: PropsWithChildren) => (
  <>
    {appProvider.application.model.snacksCtrl.lasts && <View style={styles.notice} />}
    <View onLayout={useSnackAboveFoot()}>
      {children}
      <BottomInset />
    </View>
  </>
))

const styles = StyleSheet.create({ notice: { height: Theme.aligned(72) } })
