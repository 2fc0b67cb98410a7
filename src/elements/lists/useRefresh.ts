import { useState } from 'react'

/** For a list that is pulled down: `load` reads it anew, and the spinner turns until that has ended. */
export const useRefresh = (load: () => Promise<unknown>) => {
  const [refreshing, setRefreshing] = useState(false)
  const onRefresh = async () => {
    setRefreshing(true)
    await load().finally(() => setRefreshing(false))
  }
  return { refreshing, onRefresh }
}
