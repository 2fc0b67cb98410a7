import type { NativeScrollEvent } from 'react-native'
import { Theme } from './theme'

const THRESHOLD = Theme.aligned(20)

/**
 * Whether a button over a scrolled list gives way to it. At the list's end there is no answer: there the
 * content moves with the button's own size, and an answer would make it flicker.
 */
export const collapsesOnScroll = (
  event: Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>,
): boolean | undefined => {
  const { contentOffset, contentSize, layoutMeasurement } = event
  if (contentSize.height <= layoutMeasurement.height + contentOffset.y) return undefined
  return contentOffset.y > THRESHOLD
}
