import { lazy, Suspense } from 'react'
import { View } from 'react-native'
import type { MapProps } from './types'

const RETRY = 3000

/** The library is large, so it comes when the first map is shown. Without a network it comes when there is one. */
const load = (): Promise<typeof import('./browser/DrawnMap')> =>
  import('./browser/DrawnMap').catch(async () => {
    await new Promise(later => setTimeout(later, RETRY))
    return load()
  })
const DrawnMap = lazy(load)

export const VectorMap = ({ style, ...map }: MapProps) => (
  <View style={style}>
    <Suspense fallback={null}>
      <DrawnMap {...map} />
    </Suspense>
  </View>
)
