import { makeAutoObservable, observable } from 'mobx'
import { list, type Of, record, text } from '../../api/records/shape'

const Drafts = list(record({ id: text, typed: list(record({ name: text, value: text })) }))
export type Typed = NonNullable<NonNullable<Of<typeof Drafts>>[number]['typed']>

/** A form that can be filled in again with what it held. */
interface Draft {
  readonly hasChanges: boolean
  readonly sending: boolean
  readonly typed: Typed
  typeAgain(typed: Typed): void
}

/**
 * What is typed into the forms of stored things, new advertisements, requests and letters. It outlives its screen and
 * the process, until the server has it or the user gives it up.
 */
export class EditDrafts {
  private readonly forms = observable.map<string, Draft>([], { deep: false })
  /** By an earlier run, for whoever opens the same form again. */
  private readonly left = observable.map<string, Typed>([], { deep: false })

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  /** The form that was left there while it was on its way, or that was refused since. It still holds all of it. */
  find<Form extends Draft>(id: string, kind: abstract new (...options: never) => Form): Form | undefined {
    const form = this.forms.get(id)
    return form instanceof kind && (form.sending || form.hasChanges) ? form : undefined
  }

  /** The same, or a new form with what an earlier run has left. */
  take<Form extends Draft, Options extends unknown[]>(
    id: string,
    kind: new (...options: Options) => Form,
    ...options: Options
  ): Form {
    return this.find(id, kind) ?? this.open(id, new kind(...options), this.resume)
  }

  /** The same for a form that waits for what it edits. `read` brings that, and then has the form `resume`. */
  takeUnread<Form extends Draft>(id: string, kind: new () => Form, read: (form: Form) => void): Form {
    return this.find(id, kind) ?? this.open(id, new kind(), read)
  }

  private open<Form extends Draft>(id: string, form: Form, prepare: (form: Form) => void): Form {
    this.keep(id, form)
    prepare(form)
    return form
  }

  /** From here on this form keeps what is typed there, and none that was opened before. */
  keep(id: string, form: Draft): void {
    this.forms.set(id, form)
  }

  /** The form has what it edits. Another may have been opened while it waited for that. */
  resume(form: Draft): void {
    for (const [id, open] of this.forms) {
      if (open !== form) continue
      form.typeAgain(this.left.get(id) ?? [])
      this.left.delete(id)
    }
  }

  /** The server has what it holds, or the user has given it up. */
  drop(form: object): void {
    for (const [id, open] of this.forms) if (open === form) this.forms.delete(id)
  }

  /** What was written there, for whoever goes on elsewhere. What is on its way stays. */
  recall(id: string): Typed {
    const form = this.forms.get(id)
    if (form?.sending) return []
    const typed = this.left.get(id) ?? form?.typed ?? []
    this.forms.delete(id)
    this.left.delete(id)
    return typed
  }

  serialize(): { id: string; typed: Typed }[] {
    const open = [...this.forms].map(([id, { typed }]) => ({ id, typed }))
    const left = [...this.left].map(([id, typed]) => ({ id, typed }))
    return [...left, ...open].filter(({ typed }) => typed.length > 0)
  }

  load(saved: unknown): void {
    for (const { id, typed } of Drafts(saved) ?? []) if (id && typed) this.left.set(id, typed)
  }

  clear(): void {
    this.forms.clear()
    this.left.clear()
  }
}
