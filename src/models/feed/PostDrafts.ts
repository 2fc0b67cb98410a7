import { makeAutoObservable, observable } from 'mobx'
import { anything, list, number, type Of, record, text } from '../../api/records/shape'
import type { PostCreateOrEditForm } from './PostCreateOrEditForm'

const members = {
  id: text,
  idFromApi: text,
  filename: text,
  url: text,
  mimeType: text,
  cover: text,
  error: text,
}
const measures = { width: number, height: number, duration: number, size: number, timestamp: number }

/** What an editor holds, as the device keeps it. */
const PostDraft = record({
  description: text,
  media: list(record({ ...members, ...measures })),
  uploads: list(text),
  mentions: list(record({ term: text, space_id: text })),
  /** The author. */
  space_id: text,
  attempt: anything,
})
export type PostDraft = Of<typeof PostDraft>

/**
 * What is being written. It outlives its screen and the process until the user saves it or gives it up: the next
 * editor of the same post finds it again, or that of a new one which is begun at the same place.
 */
export class PostDrafts {
  private readonly left = observable.map<string, PostDraft>([], { deep: false })
  private readonly forms = observable.set<PostCreateOrEditForm>([], { deep: false })

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  /** An editor opens. A new post that is on its way stays with its own. */
  take(form: PostCreateOrEditForm): PostDraft | undefined {
    const { place } = form
    const last = [...this.forms].find(
      ({ isNew, sending, place: other }) => other === place && !(isNew && sending),
    )
    const draft = last?.handOver() ?? this.left.get(place)
    if (last) this.forms.delete(last)
    this.left.delete(place)
    this.forms.add(form)
    return draft
  }

  /** It closes, with its post saved or given up. */
  drop(form: PostCreateOrEditForm): void {
    this.forms.delete(form)
  }

  serialize(): Record<string, PostDraft> {
    const written = [...this.forms].filter(({ hasChanges }) => hasChanges)
    return Object.fromEntries([...this.left, ...written.map(form => [form.place, form.serialize()] as const)])
  }

  load(saved: unknown): void {
    if (typeof saved !== 'object' || saved === null || Array.isArray(saved)) return
    for (const [place, value] of Object.entries(saved)) {
      const draft = PostDraft(value)
      if (draft?.media) this.left.set(place, draft)
    }
  }

  clear(): void {
    this.left.clear()
    this.forms.clear()
  }
}
