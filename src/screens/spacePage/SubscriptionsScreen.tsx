/*
 * Hands the list from the route to the subscriptions view, with a flag telling whether it belongs
 * to a profile. Nothing is loaded here.
 */
import { useRoute } from '@react-navigation/native'
import { SubscriptionsView } from '../../components/spacePage/SubscriptionsView'
import type { SpaceSubscribersList } from '../../models/spacePage/SpaceSubscribersList'

interface SubscriptionsParams {
  list: SpaceSubscribersList
  isProfile: boolean
}

export const SubscriptionsScreen = () => {
  const { list, isProfile } = useRoute().params as SubscriptionsParams
  return <SubscriptionsView list={list} isProfile={isProfile} />
}
