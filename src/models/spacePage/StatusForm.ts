import { makeAutoObservable } from 'mobx'
import { strings } from '../../translations'
import { ProxyField } from '../kit/ProxyField'
import type { Space } from '../spaces/Space'

/** Counted as inputs count: most emoji take two. */
export const MAX_STATUS_LENGTH = 140

/** The status that the owner of a space is writing. What is not saved yet stays until it is. */
export class StatusForm {
  readonly space: Space
  readonly field: ProxyField
  private draft?: string = undefined

  constructor(space: Space) {
    this.space = space
    this.field = new ProxyField({
      title: strings('status.change'),
      getter: () => this.text,
      setter: text => this.setDraft(text),
    })
    makeAutoObservable(this, { space: false, field: false }, { autoBind: true })
  }

  get text(): string {
    return this.draft ?? this.space.status
  }

  get hasChanges(): boolean {
    return this.text !== this.space.status
  }

  async save(): Promise<void> {
    const { text } = this
    await this.space.updateSpaceStatus(text)
    if (this.draft === this.space.status) this.setDraft(undefined)
  }

  private setDraft(draft: string | undefined): void {
    this.draft = draft
  }
}
