import type { SpacesList } from '../../models/spaces/SpacesList'
import type { SpacesPaginatedList } from '../../models/spaces/SpacesPaginatedList'

/** Operations that start-up calls and whose families are still being built. */
export interface AwaitedOperations {
  getProfile(): Promise<unknown>
  getSpace(id: string): Promise<unknown>
  getPublicSpace(id: string): Promise<unknown>
  getMySpaces(list: SpacesList): Promise<void>
  getSpacesByOwner(): Promise<void>
  loadInitialSpaces(list: SpacesPaginatedList): Promise<void>
}
