import type { Space } from '../../models/spaces/Space'

/** The sheet in which the owner of a space writes its status. The space's `openBottomSheet` opens it. */
export const ChangeProfileStatusModal = (_props: { space: Space }) => null
