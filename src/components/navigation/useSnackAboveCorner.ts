import { useSnackAbove } from '../../elements/snackPlace'
import { Theme } from '../../utils/theme'
import { TAB_BAR_HEIGHT } from './MyTabBar'

const CORNER = Theme.space20 + Theme.aligned(46)

/** Keeps the snack bar above the button that floats in the corner of a tab, over the end of its list. */
export const useSnackAboveCorner = (isShown = true): void =>
  useSnackAbove(isShown ? TAB_BAR_HEIGHT + CORNER : 0)
