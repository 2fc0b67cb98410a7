import type { Space } from '../../models/spaces/Space'

/** The sheet in which the user chooses the own spaces that follow this one. `addSpaceToFavorites` opens it. */
export const SubscribeFromModal = (_props: { space: Space }) => null
