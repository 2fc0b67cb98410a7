import { lazy, Suspense } from 'react'
import { View } from 'react-native'
import { loadPiece } from '../loadPiece'
import type { MapProps } from './types'

/** The library is large, so it comes when the first map is shown. */
const DrawnMap = lazy(() => loadPiece(() => import('./browser/DrawnMap')))

export const VectorMap = ({ style, ...map }: MapProps) => (
  <View style={style}>
    <Suspense fallback={null}>
      <DrawnMap {...map} />
    </Suspense>
  </View>
)
