import { useEffect, useState } from 'react'
import { appProvider } from '../core/appProvider'

/** A picture that failed leaves its place empty, and is asked for once more when the network is back. */
export const useMissedPicture = (address?: string, onError?: () => void) => {
  const [missed, setMissed] = useState<string>()
  const isMissing = missed !== undefined && missed === address
  useEffect(
    () => (isMissing ? appProvider.application.missedReads.onRepeat(() => setMissed(undefined)) : undefined),
    [isMissing],
  )
  const miss = () => {
    setMissed(address)
    onError?.()
  }
  return { isMissing, miss }
}
