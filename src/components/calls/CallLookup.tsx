import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import { BusyVeil } from '../../elements/BusyVeil'
import { useIsOnTop } from '../navigation/useIsOnTop'

/** Covers a screen that calls people, while one of them is looked for. Whoever leaves it meanwhile calls nobody. */
export const CallLookup = observer(() => {
  const { callServiceController: calls } = appProvider.application.model
  const isOnTop = useIsOnTop()
  useEffect(() => {
    if (isOnTop) return () => calls.setIsLoading(false)
  }, [calls, isOnTop])
  return isOnTop && calls.isLoading ? <BusyVeil /> : null
})
