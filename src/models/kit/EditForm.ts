import { action, computed, makeObservable, observable } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { followedBy, listed } from '../../translations/withMark'
import { parseJson } from '../../utils/parseJson'
import type { Typed } from './EditDrafts'
import { keptPicture } from './keptPicture'
import { ProxyField } from './ProxyField'
import type { AnyRecord } from './SavedRecord'
import { StepForm } from './StepForm'

/** Stands among what was typed for all that was chosen. */
const CHOSEN = 'chosen'

/** A form over a working copy: what is stored changes only when the server has accepted it. */
export abstract class EditForm extends StepForm {
  /** In the order in which they are sent. */
  abstract readonly records: readonly AnyRecord[]
  /** Hold the addresses of pictures. */
  abstract readonly pictures: readonly ProxyField[]
  /** What it edits is on its way. */
  loading = false
  /** It could not be had. */
  failed = false
  /** It is no more. */
  isGone = false

  constructor() {
    super()
    makeObservable(this, {
      loading: observable,
      failed: observable,
      isGone: observable,
      hasChanges: computed,
      hasNewChanges: computed,
      setLoading: action,
      setFailed: action,
    })
  }

  get hasChanges(): boolean {
    return this.counts(this.changes)
  }

  get hasNewChanges(): boolean {
    return this.counts(Object.assign({}, ...this.records.map(record => record.newChanges)))
  }

  /** Whether leaving would lose any of these changes. */
  protected counts(changes: object): boolean {
    return Object.keys(changes).length > 0
  }

  /** What the server does not hold yet, by its names in the records. */
  private get changes(): object {
    return Object.assign({}, ...this.records.map(record => record.changes))
  }

  protected get changed(): string[] {
    return Object.keys(this.changes)
  }

  /** All changes, ready to be written down. */
  get typed(): Typed {
    const texts = Object.entries(this.changes).flatMap(([name, value]) => {
      const field = this.parts[name]
      return field instanceof ProxyField && typeof value === 'string' ? { name, value: field.value } : []
    })
    const { chosen } = this
    return Object.keys(chosen).length > 0
      ? [...texts, { name: CHOSEN, value: JSON.stringify(chosen) }]
      : texts
  }

  /** Those of the changes that are neither texts nor pictures. */
  protected get chosen(): object {
    return Object.fromEntries(Object.entries(this.changes).filter(([, value]) => typeof value !== 'string'))
  }

  protected abstract chooseAgain(chosen: unknown): void

  /** An earlier run ended before they were saved. */
  typeAgain(typed: Typed): void {
    for (const { name = '', value = '' } of typed) {
      const field = this.parts[name]
      if (name === CHOSEN) this.chooseAgain(parseJson(value))
      if (!(field instanceof ProxyField)) continue
      if (!this.pictures.includes(field)) field.setValue(value)
      else void keptPicture(value).then(kept => kept && field.setValue(kept))
    }
  }

  /** The same in the user's words. */
  private get unsaved(): string[] {
    return [...new Set(this.changed.map(name => this.parts[name]?.title ?? name))]
  }

  /** What a failure leaves to be saved, where the rest is. */
  get missing(): string {
    const { records, unsaved } = this
    const isPart = !records[0]?.isChanged && unsaved.length > 0
    return isPart ? followedBy(strings('form.unsaved'), listed(...unsaved)) : ''
  }

  get unsavedPictures(): ProxyField[] {
    const changed = Object.values(this.changes)
    return this.pictures.filter(({ value }) => changed.includes(value))
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setFailed(failed: boolean, isGone = false): void {
    this.failed = failed
    this.isGone = isGone
  }

  override setSending(sending: boolean): void {
    super.setSending(sending)
    for (const record of this.records) sending ? record.begin() : record.end()
  }

  /**
   * Goes on once everything is stored. Whoever has changed more or left meanwhile is left where they are. Tells whether
   * all of it is stored.
   */
  async saveAndLeave(leave: () => void): Promise<boolean> {
    if (this.isWaiting || !(await this.save())) return false
    if (!this.hasChanges && appProvider.application.isFormOnTop(this)) leave()
    return true
  }

  /** Everything typed stays, whatever comes of it. Tells whether all of it is stored. */
  async save(): Promise<boolean> {
    this.markIsDirty()
    const { explainUnsaved, sendForm } = appProvider.application
    const send = async () => {
      for (const record of this.records) await this.store(() => record.save())
    }
    const isSaved = this.isValid && (await sendForm(this, send, error => explainUnsaved(this, error)))
    if (!isSaved) this.scrollToError()
    return isSaved
  }

  /** What is still to be made must not be made twice, and has a way of its own to be found. */
  protected get isNew(): boolean {
    return false
  }

  /** A change may be sent once more, but not what is still to be made. */
  protected store(save: () => Promise<void>): Promise<void> {
    return appProvider.application.onceMore(save, () => !this.isNew)
  }
}
