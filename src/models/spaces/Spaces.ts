import { action, makeObservable, observable, override } from 'mobx'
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
  /** Known to be deleted. What was asked for before still names them, and so do the markers of the map. */
  private readonly goneIds = observable.set<string>()

  constructor() {
    super(() => new Space())
    makeObservable(this, {
      addFromApi: override,
      setGone: action,
      open: action,
      addGlimpse: action,
      addFromRow: action,
      addPerson: action,
      actualizeMembership: action,
      load: action,
      clear: override,
    })
  }

  addFromApi(record: Wire.Space): Space {
    const space = super.addFromApi(record)
    if (space.deleted) this.goneIds.add(space.id)
    return space
  }

  setGone(id: string): void {
    this.get(id)?.setDeleted()
    this.goneIds.add(id)
  }

  /** What every list leaves out: it is gone, or the user has blocked it. */
  hides(space: { id: string; userId?: string; deleted?: boolean }): boolean {
    const { complaints } = appProvider.application.model
    return space.deleted || this.goneIds.has(space.id) || complaints.hidesSpace(space)
  }

  /** For lists, which hold the same objects. */
  open(id: string): Space {
    return this.addGlimpse({ id })
  }

  /** What a list or a marker tells of a space is little, and gives way to all that is known already. */
  addGlimpse(record: Wire.Space): Space {
    const space = this.get(record.id) ?? this.addFromApi(record)
    space.type ??= record.type
    return space
  }

  /** What a row among people or followers tells of a space. The rest of it stays. */
  addFromRow({ id, name, avatar, cover, profession, deleted, is_banned, type }: Wire.Space): Space {
    const space = this.open(id)
    space.name = name ?? ''
    space.avatar = avatar ?? ''
    space.cover = cover ?? space.cover
    space.profession = profession ?? space.profession
    space.deleted = deleted ?? space.deleted
    space.isBanned = is_banned ?? space.isBanned
    space.type ??= type
    return space
  }

  /** What a list of people tells of somebody, whose page may be gone. */
  addPerson(user: Wire.User4Lists, pageId = user.profile_space?.id): Space | undefined {
    if (!pageId) return undefined
    const { profile_space: page = this.get(pageId), deleted, is_banned } = user
    return this.addFromRow({
      name: page?.name,
      avatar: page?.avatar,
      cover: page?.cover,
      profession: page?.profession,
      id: pageId,
      type: SpaceType.SelfEmployed,
      deleted: Boolean(deleted || user.profile_space?.deleted),
      is_banned: Boolean(is_banned || user.profile_space?.is_banned),
    })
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

  clear(): void {
    super.clear()
    this.goneIds.clear()
  }
}
