/** From so many on it is worth looking for those that are gone. */
const FEW = 200

/**
 * One object for each id, for as long as anything else holds it. Whoever asks for an id meanwhile gets that same
 * object, and nobody has to say when it is needed no longer.
 */
export class HeldElsewhere<E extends object> {
  private readonly byId = new Map<string, WeakRef<E>>()
  private many = FEW
  private readonly create: (id: string) => E

  constructor(create: (id: string) => E) {
    this.create = create
  }

  get list(): E[] {
    return [...this.byId.values()].flatMap(held => held.deref() ?? [])
  }

  /** How many places are taken, those of the last objects to go among them. */
  get size(): number {
    return this.byId.size
  }

  get(id: string): E | undefined {
    return this.byId.get(id)?.deref()
  }

  open(id: string): E {
    const held = this.get(id)
    if (held) return held
    const created = this.create(id)
    this.byId.set(id, new WeakRef(created))
    if (this.byId.size > this.many) this.sweep()
    return created
  }

  private sweep(): void {
    for (const [id, held] of this.byId) if (!held.deref()) this.byId.delete(id)
    this.many = Math.max(FEW, 2 * this.byId.size)
  }

  clear(): void {
    this.byId.clear()
  }
}
