import { action, actionBound, computed, makeObservable, observable, observableShallow, untracked } from 'mobx'
import { isUnknown, noteChange } from '../core/lateAnswers'

export interface Entity<R> {
  readonly id: string
  setFromApi(record: R): void
}

/** Entities by their id, in an order of their own. Built from server records; one id is one object. */
export class EntityList<E extends Entity<R>, R extends { id: string }> {
  readonly byId = observable.map<string, E>([], { deep: false })
  /** Changes with every entity that comes, goes or takes another's place. */
  ids: string[] = []
  /** When each was taken away: answers that were asked for before that still hold it. */
  private readonly removals = new Map<string, number>()
  protected readonly create: (record: R) => E

  /** `create` makes the entity of a record, or takes the one that a store of them all has. */
  constructor(create: (record: R) => E, records?: readonly R[]) {
    this.create = create
    makeObservable(this, {
      ids: observableShallow,
      list: computed,
      isEmpty: computed,
      addFromApi: action,
      addAllFromApi: action,
      syncFromApi: action,
      put: action,
      removeById: actionBound,
      clear: actionBound,
    })
    if (records) this.syncFromApi(records)
  }

  /** Watches `ids` alone: to watch each of a thousand entities costs more than to list them. */
  get list(): E[] {
    const ids = this.ids.slice()
    return untracked(() => ids.flatMap(id => this.byId.get(id) ?? []))
  }

  get isEmpty(): boolean {
    return this.list.length === 0
  }

  get(id: string): E | undefined {
    return this.byId.get(id)
  }

  has(id: string): boolean {
    return this.byId.has(id)
  }

  /** Brings the entity up to date, or adds it at the end. */
  addFromApi(record: R): E {
    let entity = this.byId.get(record.id)
    if (!entity) {
      entity = this.create(record)
      this.byId.set(record.id, entity)
      this.ids.push(record.id)
    }
    entity.setFromApi(record)
    return entity
  }

  /** Brings these up to date, or adds them at the end. */
  addAllFromApi(records: readonly R[]): void {
    for (const record of this.present(records)) this.addFromApi(record)
  }

  /** The list becomes exactly these records, in their order. Entities that stay keep their objects. */
  syncFromApi(records: readonly R[]): void {
    const present = this.present(records)
    const ids = new Set(present.map(({ id }) => id))
    for (const record of present) this.addFromApi(record)
    for (const id of [...this.byId.keys()]) if (!ids.has(id)) this.byId.delete(id)
    this.ids = [...ids]
  }

  /** Without those that were taken away since they were asked for. */
  private present(records: readonly R[]): readonly R[] {
    return records.filter(({ id }) => !isUnknown(this.removals.get(id) ?? 0))
  }

  put(entity: E): void {
    const held = this.byId.get(entity.id)
    if (held === entity) return
    this.byId.set(entity.id, entity)
    if (held) this.ids = this.ids.slice()
    else this.ids.push(entity.id)
  }

  removeById(id: string): void {
    this.removals.set(id, noteChange())
    this.byId.delete(id)
    this.ids = this.ids.filter(held => held !== id)
  }

  clear(): void {
    this.removals.clear()
    this.byId.clear()
    this.ids = []
  }
}
