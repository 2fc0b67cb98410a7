import { makeAutoObservable } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import type { Typed } from '../kit/EditDrafts'
import { ProxyField } from '../kit/ProxyField'
import type { Space } from '../spaces/Space'

/** Counted as inputs count: most emoji take two. */
export const MAX_STATUS_LENGTH = 140

/** Where it is kept among what is being edited. */
export const statusDraft = ({ id }: Pick<Space, 'id'>): string => `status of ${id}`

/** The status that the owner of a space is writing. What is not saved yet stays until it is. */
export class StatusForm {
  readonly space: Space
  readonly field: ProxyField
  readonly isInSheet = true
  sending = false
  private draft?: string = undefined
  private sent = ''

  constructor(space: Space) {
    this.space = space
    this.field = new ProxyField({
      title: strings('status.change'),
      getter: () => this.text,
      setter: text => this.setDraft(text),
    })
    makeAutoObservable(this, { space: false, field: false, isInSheet: false }, { autoBind: true })
  }

  get title(): string {
    return this.field.title
  }

  get text(): string {
    return this.draft ?? this.space.status
  }

  get hasChanges(): boolean {
    return this.text !== this.space.status
  }

  get hasNewChanges(): boolean {
    return this.text !== this.sent
  }

  get typed(): Typed {
    return this.hasChanges ? [{ name: 'status', value: this.text }] : []
  }

  typeAgain([typed]: Typed): void {
    this.setDraft(typed?.value)
  }

  /** The sheet closes at once. */
  async save(): Promise<void> {
    const { space, text } = this
    if (!this.sending) this.sent = text
    space.closeBottomSheet()
    await appProvider.application.sendForm(this, () => space.updateSpaceStatus(text))
    if (this.draft === space.status) this.setDraft(undefined)
  }

  setSending(sending: boolean): void {
    this.sending = sending
  }

  private setDraft(draft: string | undefined): void {
    this.draft = draft
  }
}
