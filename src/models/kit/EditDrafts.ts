import { makeAutoObservable, observable } from 'mobx'
import { list, type Of, record, text } from '../../api/records/shape'

const Drafts = list(record({ id: text, typed: list(record({ name: text, value: text })) }))
export type Typed = NonNullable<NonNullable<Of<typeof Drafts>>[number]['typed']>

/** A form that can be filled in again with what it held. */
interface Draft {
  readonly typed: Typed
  typeAgain(typed: Typed): void
}

/** What is typed into the forms of stored things, new advertisements, requests and letters. It outlives the process, until the form is saved or left. */
export class EditDrafts {
  private readonly forms = observable.map<string, Draft>([], { deep: false })
  /** By an earlier run, for whoever opens the same form again. */
  private readonly left = observable.map<string, Typed>([], { deep: false })

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  /** The form shows what is stored under that id. An earlier one may have been left before it had that. */
  open(id: string, form: Draft): void {
    form.typeAgain(this.forms.get(id)?.typed ?? this.left.get(id) ?? [])
    this.left.delete(id)
    this.forms.set(id, form)
  }

  /** Its screen has closed. */
  drop(form: object): void {
    for (const [id, open] of this.forms) if (open === form) this.forms.delete(id)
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
