import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../core/appProvider'
import { WebPage } from '../platform/webPage'
import type { WebPageProps } from '../platform/webPage/types'
import { Theme } from '../utils/theme'
import { LoaderAnimation } from './buttons/LoaderAnimation'
import { RetryBlock } from './lists/RetryBlock'

/** Whoever waits longer is offered another try. The page may still come by itself. */
const PATIENCE = 15_000

/** A page of the web, and what stands in its place until it is there. */
export const LoadedWebPage = (props: Omit<WebPageProps, 'onLoaded' | 'onFailed' | 'onLost'>) => {
  const [attempt, setAttempt] = useState(0)
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading')
  const begin = useCallback(() => {
    setState('loading')
    setAttempt(count => count + 1)
  }, [])
  useEffect(() => {
    // The network is back.
    if (state === 'failed') return appProvider.application.missedReads.onRepeat(begin)
    if (state !== 'loading') return
    const timer = setTimeout(() => setState('failed'), PATIENCE)
    return () => clearTimeout(timer)
  }, [state, begin])
  return (
    <View style={styles.fill}>
      <WebPage
        key={attempt}
        {...props}
        onLoaded={() => setState('shown')}
        onFailed={() => setState('failed')}
        onLost={begin}
      />
      {state === 'loading' && <LoaderAnimation />}
      {state === 'failed' && (
        <View style={styles.cover}>
          <RetryBlock onPress={begin} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: Theme.bgColor },
})
