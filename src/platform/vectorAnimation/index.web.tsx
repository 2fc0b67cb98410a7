import { useLayoutEffect, useRef } from 'react'
import { type HostInstance, View } from 'react-native'
import { elementOf } from '../../utils/elementOf'
import { draw } from './browser/draw'
import type { VectorAnimationProps } from './types'

/** A player for the whole format would be larger than all that runs before the first screen. */
export const VectorAnimation = ({ drawing, milliseconds, style }: VectorAnimationProps) => {
  const place = useRef<HostInstance>(null)
  useLayoutEffect(
    () => elementOf(place).replaceChildren(draw(drawing, milliseconds)),
    [drawing, milliseconds],
  )
  return <View ref={place} style={[{ aspectRatio: drawing.w / drawing.h }, style]} />
}
