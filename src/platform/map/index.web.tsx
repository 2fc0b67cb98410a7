import { lazy, Suspense } from 'react'
import { View } from 'react-native'
import { loadPiece } from '../loadPiece'
import type { MapProps } from './types'

/** The bundler's configuration puts it beside the page, always under this name. */
const readWorker = async (): Promise<Blob> => {
  const response = await fetch('/mapWorker.mjs', { cache: 'no-cache' })
  if (!response.ok) throw new Error(`The map's worker: ${response.status}`)
  return response.blob()
}

/**
 * The library is large, so it comes when the first map is shown. It would ask for its worker only once, and
 * without that it draws nothing, so both are here before it begins.
 */
const DrawnMap = lazy(async () => {
  const [drawn, worker] = await Promise.all([
    loadPiece(() => import('./browser/DrawnMap')),
    loadPiece(readWorker),
  ])
  drawn.startWorker(worker)
  return drawn
})

export const VectorMap = ({ style, ...map }: MapProps) => (
  <View style={style}>
    <Suspense fallback={null}>
      <DrawnMap {...map} />
    </Suspense>
  </View>
)
