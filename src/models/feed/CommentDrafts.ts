import { makeAutoObservable, observable } from 'mobx'
import { type Of, record, text } from '../../api/records/shape'

const CommentDraft = record({
  message: text,
  /** The id of the comment that it answers. */
  answered: text,
  /** The one that began the thread of that. */
  root: text,
})
type CommentDraft = Of<typeof CommentDraft>

/** What is being written below each post. It outlives its screen and the process. */
export class CommentDrafts {
  private readonly byPost = observable.map<string, CommentDraft>([], { deep: false })

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get(postId: string): CommentDraft {
    return this.byPost.get(postId) ?? {}
  }

  keep(postId: string, draft: CommentDraft): void {
    this.byPost.set(postId, draft)
  }

  drop(postId: string): void {
    this.byPost.delete(postId)
  }

  serialize(): Record<string, CommentDraft> {
    return Object.fromEntries([...this.byPost].filter(([, { message }]) => message?.trim()))
  }

  load(saved: unknown): void {
    if (typeof saved !== 'object' || saved === null) return
    for (const [postId, value] of Object.entries(saved)) {
      const draft = CommentDraft(value)
      if (draft?.message) this.keep(postId, draft)
    }
  }

  clear(): void {
    this.byPost.clear()
  }
}
