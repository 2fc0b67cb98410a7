import { NavigationRouteContext } from '@react-navigation/native'
import { type PropsWithChildren, useState } from 'react'

/** A sample's screen as if it had been opened with these parameters, which are made once. */
export const AtRoute = ({ params, children }: PropsWithChildren<{ params: () => object }>) => {
  const [route] = useState(() => ({ key: 'sample', name: 'Sample', params: params() }))
  return <NavigationRouteContext value={route}>{children}</NavigationRouteContext>
}
