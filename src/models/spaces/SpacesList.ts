import { computed, makeObservable, override } from 'mobx'
import { SpaceMembershipRole, type Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { anyHolds, SearchableList } from '../SearchableList'
import type { SheetReference } from './SheetReference'
import type { Space } from './Space'

/** Some spaces in an order of their own, without the user's page as a person. */
export class SpacesList extends SearchableList<Space, Wire.Space> {
  readonly model: Root
  readonly bottomSheetRef: SheetReference = { current: null }

  constructor(model: Root) {
    super(({ id }) => model.spaces.open(id))
    this.model = model
    makeObservable(this, {
      list: override,
      ownerSpaces: computed,
      adminSpaces: computed,
      memberSpaces: computed,
    })
  }

  get list(): Space[] {
    return super.list.filter(space => !space.isOwnSpace && !this.model.spaces.hides(space))
  }

  protected matches({ name, brands }: Space, text: string): boolean {
    return anyHolds([name, ...brands.list.map(({ shortName }) => shortName)], text)
  }

  get ownerSpaces(): Space[] {
    return this.withRole(SpaceMembershipRole.Owner)
  }

  get adminSpaces(): Space[] {
    return this.withRole(SpaceMembershipRole.Admin)
  }

  /** Whoever has no role in a space of this list is a member of it. */
  get memberSpaces(): Space[] {
    const others = new Set([...this.ownerSpaces, ...this.adminSpaces])
    return this.listFiltered.filter(space => !others.has(space))
  }

  private withRole(role: SpaceMembershipRole): Space[] {
    return this.listFiltered.filter(({ membership }) => membership.role === role)
  }

  /** The spaces in whose name the user may act, whatever is searched in the list. */
  get ownerSpacesWithProfile(): Space[] {
    const { space } = this.model.profile
    const owned = this.list.filter(({ membership }) => membership.role === SpaceMembershipRole.Owner)
    // The user's own page may be a business that they have deleted.
    const isMissing = space && !space.deleted && !owned.some(({ id }) => id === space.id)
    return isMissing ? [space, ...owned] : owned
  }
}
