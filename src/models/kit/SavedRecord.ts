import { action, compareStructural, computed, makeObservable, observableRef } from 'mobx'
import { ApiError } from '../../api/ApiError'

const differences = <Data extends object>(data: Data, before: Partial<Data>): Partial<Data> => {
  const changed = Object.entries(data).filter(
    ([name, value]) => !compareStructural(value, before[name as keyof Data]),
  )
  return Object.fromEntries(changed) as Partial<Data>
}

/**
 * What one request of a form stores. It knows what the server holds already, so a form can tell what has
 * changed, sends nothing else, and after a failure goes on with what is still missing.
 */
export class SavedRecord<Data extends object = object> {
  private held: Partial<Data>
  /** On its way, as it stood when that began. */
  private sent?: Data = undefined
  private readonly read: () => Data
  private readonly send: (changes: Partial<Data>, data: Data) => Promise<unknown>

  constructor(read: () => Data, send: (changes: Partial<Data>, data: Data) => Promise<unknown>) {
    this.read = read
    this.send = send
    this.held = read()
    makeObservable<this, 'held' | 'sent'>(this, {
      held: observableRef,
      sent: observableRef,
      changes: computed,
      newChanges: computed,
      isChanged: computed,
      setHeld: action,
      begin: action,
      end: action,
    })
  }

  get changes(): Partial<Data> {
    return differences(this.read(), this.held)
  }

  /** Since it was sent. */
  get newChanges(): Partial<Data> {
    return this.sent ? differences(this.read(), this.sent) : {}
  }

  get isChanged(): boolean {
    return Object.keys(this.changes).length > 0
  }

  setHeld(data: Partial<Data> = this.read()): void {
    this.held = data
  }

  /** From here on an attempt sends what stands there now. What the user changes meanwhile stays a change. */
  begin(): void {
    this.sent = this.read()
  }

  end(): void {
    this.sent = undefined
  }

  async save(): Promise<void> {
    const changes = differences(this.sent ?? this.read(), this.held)
    if (Object.keys(changes).length > 0) await this.store(changes)
  }

  /** Something that counts at once. What else has been changed waits. */
  async savePart(name: keyof Data): Promise<void> {
    await this.store({ [name]: this.read()[name] } as Partial<Data>)
  }

  private async store(changes: Partial<Data>): Promise<void> {
    const data = { ...this.held, ...changes } as Data
    try {
      await this.send(changes, data)
    } catch (error) {
      if (!ApiError.isRefusal(error)) this.forgetHeld(changes)
      throw error
    }
    this.setHeld(data)
  }

  /** The server may have these or not. Whichever value the user chooses then, an earlier one too, has to be sent. */
  forgetHeld(changes: Partial<Data>): void {
    const unknown = Object.keys(changes).map(name => [name, undefined])
    this.setHeld({ ...this.held, ...Object.fromEntries(unknown) })
  }
}

/** One of any kind, for a form that has several. */
export type AnyRecord = Pick<
  SavedRecord,
  'changes' | 'newChanges' | 'isChanged' | 'setHeld' | 'begin' | 'end' | 'save'
>
