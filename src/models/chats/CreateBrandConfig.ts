import type { AppScreen } from '../../core/AppScreens'
import type { Space } from '../spaces/Space'

/** Where the user goes from a request for a brand. */
export interface BackTarget {
  screen: AppScreen
  backToParams?: object
}

export interface CreateBrandConfig {
  /** Absent when none of the user's spaces may become a brand. */
  space?: Space
  backTo?: BackTarget
}
