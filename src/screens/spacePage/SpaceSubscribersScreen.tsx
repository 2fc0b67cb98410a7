/*
 * Hands the subscribers list from the route to its view; list and opener share one object, and a
 * new subscriber's id may come along.
 */
import { useRoute } from '@react-navigation/native'
import { SubscribersView } from '../../components/spacePage/SubscribersView'
import type { SpaceSubscribersList } from '../../models/spacePage/SpaceSubscribersList'

interface SubscribersParams {
  list: SpaceSubscribersList
  newSubscriberId?: string
}

export const SpaceSubscribersScreen = () => {
  const { list, newSubscriberId } = useRoute().params as SubscribersParams
  return <SubscribersView list={list} newSubscriberId={newSubscriberId} />
}
