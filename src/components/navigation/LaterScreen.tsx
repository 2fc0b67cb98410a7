import { useRoute } from '@react-navigation/native'
import { AppScreens } from '../../core/AppScreens'
import { LoadingScreen } from '../../screens/start/LoadingScreen'
import { useRest } from '../start/useRest'
import { routeKeys } from './routeLists'

/** The screen of any route that a browser loads with the rest of the application. */
export const LaterScreen = (props: object) => {
  const { name } = useRoute()
  const key = routeKeys.find(one => AppScreens[one] === name)
  const screens = useRest(true)?.screens
  const Screen = key && screens ? screens[key]() : LoadingScreen
  return <Screen {...props} />
}
