import { action, makeObservable } from 'mobx'
import { list } from '../../api/records/shape'
import { SpaceType, Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { EntityList } from '../EntityList'
import { Space } from './Space'
import { writeSaved } from './spaceRecord'

/** So many people are saved: those that came last. */
const MOST_SAVED = 50

const worthKeeping = <S extends { id: string }>(people: readonly S[]): S[] => {
  const { profileSpaceId } = appProvider.application.model.profile
  const first = people.length - MOST_SAVED
  return people.filter(({ id }, at) => at >= first || id === profileSpaceId)
}

/** Every space that has been loaded, whichever screen asked for it. */
export class Spaces extends EntityList<Space, Wire.Space> {
  constructor() {
    super(() => new Space())
    makeObservable(this, {
      addFromPost: action,
      addGlimpse: action,
      addMissing: action,
      addPerson: action,
      actualizeMembership: action,
      load: action,
    })
  }

  /** The author of a post, who is one object for all of them. Some records know no more than a list does. */
  addFromPost(record: Wire.Space): Space {
    return this.addFromApi(record, record.is_public === undefined)
  }

  /** What a list or a marker tells of a space is little, and gives way to all that is known already. */
  addGlimpse(record: Wire.Space): void {
    if (!this.has(record.id)) this.addFromApi(record, true)
  }

  /** Of those that are known already, more may have come than these records say. */
  addMissing(records: readonly Wire.Space[]): void {
    for (const record of records) if (!this.has(record.id)) this.addFromApi(record)
  }

  /** What lists of people tell of somebody's page. The rest of it stays, also when the page is gone. */
  addPerson(user: Wire.User4Lists, pageId = user.profile_space?.id): void {
    if (!pageId) return
    const { name = '', avatar = '', cover, profession, deleted, is_banned } = user.profile_space ?? {}
    const space = this.get(pageId) ?? this.addFromApi({ id: pageId, type: SpaceType.SelfEmployed })
    if (user.profile_space) Object.assign(space, { name, avatar })
    space.userId ||= user.id
    space.cover = cover ?? space.cover
    space.profession = profession ?? space.profession
    space.deleted = Boolean(user.deleted || deleted)
    space.isBanned = Boolean(user.is_banned || is_banned)
  }

  /** A full record without a membership comes from a space that the user has left or was removed from. */
  actualizeMembership(record: Wire.Space): void {
    if (!record.membership) this.get(record.id)?.membership.clear()
  }

  /** People's own pages only, so that the user's is there at once after a restart. */
  serialize(): Wire.Space[] {
    return worthKeeping(this.list.filter(space => space.isSelfEmployed)).map(writeSaved)
  }

  /** Earlier versions saved everybody. */
  load(saved: unknown): void {
    for (const record of worthKeeping(list(Wire.Space)(saved) ?? [])) this.put(new Space(record))
  }
}
