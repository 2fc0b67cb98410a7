import { SpaceType } from '../../api/ServerTypes'
import type { TopList } from '../../models/spaces/TopList'
import { SpaceCardsRow } from './SpaceCardsRow'

/** People worth a look. */
export const InterestProfileList = ({ list }: { list: TopList }) => (
  <SpaceCardsRow list={list} type={SpaceType.SelfEmployed} />
)
