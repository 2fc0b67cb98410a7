import { makeAutoObservable, observableRef } from 'mobx'
import type { SpaceForm } from './SpaceForm'

/** Holds the form of a new space until that is made or given up, however often the application ends meanwhile. */
export class KeptForm<Form extends SpaceForm> {
  private form?: Form = undefined
  private readonly create: () => Form

  constructor(create: () => Form) {
    this.create = create
    makeAutoObservable<this, 'form' | 'create'>(
      this,
      { form: observableRef, create: false },
      { autoBind: true },
    )
  }

  /** The one that the user has begun, or a new one. */
  open(): Form {
    this.form ??= this.create()
    return this.form
  }

  serialize(): object | undefined {
    return this.form?.hasChanges ? this.form.serialize() : undefined
  }

  load(stored: unknown): void {
    if (stored) void this.open().load(stored)
  }

  /** It is over. Another may have been begun since. */
  drop(form: Form): void {
    if (this.form === form) this.clear()
  }

  clear(): void {
    this.form = undefined
  }
}
