import { useRoute } from '@react-navigation/native'
import { SubscribersView } from '../../components/spacePage/SubscribersView'
import type { SpaceSubscribersList } from '../../models/spacePage/SpaceSubscribersList'

interface SubscribersParams {
  list: SpaceSubscribersList
  newSubscriberId?: string
}

export const SpaceSubscribersScreen = () => <SubscribersView {...(useRoute().params as SubscribersParams)} />
