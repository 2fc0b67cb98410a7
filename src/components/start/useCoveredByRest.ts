import type { ViewProps } from 'react-native'
import { covered } from '../../elements/covered'
import { useRest } from './useRest'

/** For a view that lies under a modal, a tour or a call. What cannot be drawn yet must not take its touches. */
export const useCoveredByRest = (isCovered: boolean): ViewProps => {
  const canBeDrawn = useRest() !== undefined
  return covered(canBeDrawn && isCovered)
}
