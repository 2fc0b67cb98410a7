import type { BackTarget } from '../chats/CreateBrandConfig'
import type { ModalMenuItem } from '../kit/ModalMenuItem'
import type { Space } from './Space'

interface SpaceMenuOptions {
  /** Where the user comes from. */
  backTo?: BackTarget
  /** The menu was opened in a list, not on the page of the space. */
  fromList?: boolean
}

/** What the user may do with a space. */
export const getSpaceViewMenuItems = (_space: Space, _options: SpaceMenuOptions = {}): ModalMenuItem[] => []
