import { Screen } from '../../components/Screen'

export const SpacesScreen = () => <Screen />
