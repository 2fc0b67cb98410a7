import { SpaceType } from '../../api/ServerTypes'
import type { TopList } from '../../models/spaces/TopList'
import { SpaceCardsRow } from './SpaceCardsRow'

/** Businesses and communities worth a look. */
export const InterestSpacesList = ({ list }: { list: TopList }) => (
  <SpaceCardsRow list={list} type={SpaceType.Community} />
)
