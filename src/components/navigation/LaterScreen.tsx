import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { LoadingScreen } from '../../screens/start/LoadingScreen'
import { Theme } from '../../utils/theme'
import { useRest } from '../start/useRest'
import { routeKeys } from './routeLists'

/** The screen of any route that a browser loads with the rest of the application. */
export const LaterScreen = (props: object) => {
  const { name } = useRoute()
  const key = routeKeys.find(one => AppScreens[one] === name)
  const screens = useRest(true)?.screens
  const Screen = key && screens ? screens[key]() : ComingScreen
  return <Screen {...props} />
}

/** The snack bar is yet to come too, so what it would say, such as that there is no network, stands here. */
const ComingScreen = observer(() => (
  <>
    <LoadingScreen />
    <AppText role="alert" style={styles.message}>
      {appProvider.application.model.snacksCtrl.message}
    </AppText>
  </>
))

const styles = StyleSheet.create({
  message: {
    position: 'absolute',
    start: Theme.screenWidthPadding,
    end: Theme.screenWidthPadding,
    bottom: Theme.space24,
    textAlign: 'center',
  },
})
