import type { Space } from '../../models/spaces/Space'

export const SpaceOrProfileStatsView = (_: { space: Space; isProfile?: boolean }) => null
