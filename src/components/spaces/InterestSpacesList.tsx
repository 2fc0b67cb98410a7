import type { TopList } from '../../models/spaces/TopList'

export const InterestSpacesList = (_: { list: TopList }) => null
