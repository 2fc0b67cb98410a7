import { useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { MainBottomTabNavigator } from './MainBottomTabNavigator'

const ids = (count: number) => Array.from({ length: count }, (_, at) => ({ id: String(at) }))

/** The tabs as somebody sees them who is signed in. */
export const SignedInTabs = () => {
  useEffect(() => appProvider.application.model.session.setTokens({ access_token: 'sample' }), [])
  return <MainBottomTabNavigator />
}

/** Seven decisions to read, and more people at the door than the bar can count. */
const Busy = () => {
  useEffect(() => {
    const { complaints, spaceJoinRequests } = appProvider.application.model
    for (const { id } of ids(7)) complaints.addFromApi({ id, resolution: 'approved' })
    spaceJoinRequests.syncFromApi(ids(30))
  }, [])
  return <SignedInTabs />
}

export const samples: Samples = {
  TabBar: { empty: () => <SignedInTabs />, full: () => <Busy /> },
}
