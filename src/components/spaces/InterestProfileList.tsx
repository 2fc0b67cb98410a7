import type { TopList } from '../../models/spaces/TopList'

export const InterestProfileList = (_: { list: TopList }) => null
