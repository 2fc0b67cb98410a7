import { action, compareStructural, computed, makeObservable, observableRef } from 'mobx'

/**
 * What one request of a form stores. It knows what the server holds already, so a form can tell what has
 * changed, sends nothing else, and after a failure goes on with what is still missing.
 */
export class SavedRecord<Data extends object = object> {
  private held: Data
  private readonly read: () => Data
  private readonly send: (changes: Partial<Data>, data: Data) => Promise<unknown>

  constructor(read: () => Data, send: (changes: Partial<Data>, data: Data) => Promise<unknown>) {
    this.read = read
    this.send = send
    this.held = read()
    makeObservable<this, 'held'>(this, {
      held: observableRef,
      changes: computed,
      isChanged: computed,
      setHeld: action,
    })
  }

  get changes(): Partial<Data> {
    const changed = Object.entries(this.read()).filter(
      ([name, value]) => !compareStructural(value, this.held[name as keyof Data]),
    )
    return Object.fromEntries(changed) as Partial<Data>
  }

  get isChanged(): boolean {
    return Object.keys(this.changes).length > 0
  }

  setHeld(data: Data = this.read()): void {
    this.held = data
  }

  /** What the user changes meanwhile stays a change. */
  async save(): Promise<void> {
    if (this.isChanged) await this.store(this.changes)
  }

  /** Something that counts at once. What else has been changed waits. */
  async savePart(name: keyof Data): Promise<void> {
    await this.store({ [name]: this.read()[name] } as Partial<Data>)
  }

  private async store(changes: Partial<Data>): Promise<void> {
    const data = { ...this.held, ...changes }
    await this.send(changes, data)
    this.setHeld(data)
  }
}

/** One of any kind, for a form that has several. */
export type AnyRecord = Pick<SavedRecord, 'changes' | 'isChanged' | 'setHeld' | 'save'>
