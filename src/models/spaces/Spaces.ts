import { action, makeObservable } from 'mobx'
import { list } from '../../api/records/shape'
import { Wire } from '../../api/ServerTypes'
import { EntityList } from '../EntityList'
import { Space } from './Space'

/** Every space that has been loaded, whichever screen asked for it. */
export class Spaces extends EntityList<Space, Wire.Space> {
  constructor() {
    super(() => new Space())
    makeObservable(this, { actualizeMembership: action, load: action })
  }

  /** A full record without a membership comes from a space that the user has left or was removed from. */
  actualizeMembership(record: Wire.Space): void {
    if (!record.membership) this.get(record.id)?.membership.clear()
  }

  /** People's own pages only, so that the user's is there at once after a restart. */
  serialize(): Wire.Space[] {
    return this.list
      .filter(space => space.isProfileSpace)
      .map(space => ({
        id: space.id,
        name: space.name,
        type: space.type,
        description: space.description,
        address: space.address,
        access_type: space.accessType,
        cover: space.cover,
        avatar: space.avatar,
        brands: [],
        distance: 0,
        lat: space.lat,
        lng: space.lng,
        profession: space.profession,
      }))
  }

  load(saved: unknown): void {
    for (const record of list(Wire.Space)(saved) ?? []) this.put(new Space(record))
  }
}
