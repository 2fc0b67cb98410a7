import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { loadPiece } from '../browserPiece'
import type { VectorAnimationProps } from './types'

const loading = loadPiece(() => import('./browser/Player'))

/** Not `lazy`: React would hold back for a while what replaces an empty place. */
export const VectorAnimation = ({ style, ...animation }: VectorAnimationProps) => {
  const [library, setLibrary] = useState<Awaited<typeof loading>>()
  useEffect(() => void loading.then(setLibrary), [])
  const { w, h } = animation.drawing
  return <View style={[{ aspectRatio: w / h }, style]}>{library && <library.Player {...animation} />}</View>
}
