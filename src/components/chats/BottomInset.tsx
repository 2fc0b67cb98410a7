import { observer } from 'mobx-react-lite'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appProvider } from '../../core/appProvider'

/** Keeps what stands at the bottom clear of the phone's own controls. An open keyboard covers those. */
export const BottomInset = observer(() => {
  const { bottom } = useSafeAreaInsets()
  return <View style={{ height: appProvider.application.model.appCtrl?.keyboardVisible ? 0 : bottom }} />
})
