import { action, makeAutoObservable, observable, observableShallow } from 'mobx'
import { anything, list, number, type Of, record, text } from '../../api/records/shape'
import { appProvider } from '../../core/appProvider'
import { SingleCreation } from '../SingleCreation'
import type { PostCreateOrEditForm } from './PostCreateOrEditForm'
import { SentPost } from './SentPost'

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
  place: text,
  /** The post as it was when it was last read. */
  source: record({ description: text, media: list(text) }),
  description: text,
  media: list(record({ ...members, ...measures })),
  uploads: list(text),
  mentions: list(record({ term: text, space_id: text })),
  /** The author. */
  space_id: text,
  attempt: anything,
})
export type PostDraft = Of<typeof PostDraft>

/** A post, or a change of one, that was sent, and nobody knows whether it has arrived. */
interface UnsurePost {
  /** Of a change, the id of its post. */
  readonly place: string
  readonly clue: SentPost
  readonly mayArrive: boolean
  readonly description: string
  /** The server's ids of its photos and videos. */
  readonly files: readonly string[]
  /** It has. */
  settle(): void
}

/**
 * What is being written. It outlives its screen and the process until the user saves it or gives it up: the next
 * editor of the same post finds it again, or that of a new one which is begun at the same place.
 */
export class PostDrafts {
  private left: PostDraft[] = []
  private readonly forms = observable.set<PostCreateOrEditForm>([], { deep: false })

  constructor() {
    makeAutoObservable<this, 'left'>(this, { left: observableShallow }, { autoBind: true })
  }

  /** An editor opens. What is on its way stays with its own. */
  take(form: PostCreateOrEditForm): PostDraft | undefined {
    const { place } = form
    const last = [...this.forms].find(other => other.place === place && !other.sending)
    const draft = last?.handOver() ?? this.left.find(other => other.place === place)
    if (last) this.forms.delete(last)
    else this.left = this.left.filter(other => other !== draft)
    this.forms.add(form)
    return draft
  }

  /** The editor in which a change of the same post is on its way. */
  findSending({ isNew, place }: PostCreateOrEditForm): PostCreateOrEditForm | undefined {
    return isNew ? undefined : [...this.forms].find(other => other.place === place && other.sending)
  }

  /** Those that nobody has before them. */
  get unsure(): UnsurePost[] {
    const left = this.left.map(draft => {
      const creation = new SingleCreation(SentPost)
      creation.load(draft.attempt)
      const { place = '', description = '', media = [], uploads = [], source } = draft
      const files = media.map(({ idFromApi = '' }) => idFromApi)
      const settle = action(() => {
        // An editor may have opened meanwhile, and looks after it.
        if (!this.left.includes(draft)) return
        this.left = this.left.filter(other => other !== draft)
        const takenOut = [...uploads, ...(source?.media ?? [])].filter(id => !files.includes(id))
        if (takenOut.length > 0) appProvider.application.withdraw({ files: takenOut })
      })
      return { place, creation, description, files, settle }
    })
    const closed = [...this.forms].filter(({ sending, isLeft }) => isLeft && !sending)
    const written = closed.map(({ place, creation, description, post, setSaved }) => {
      return { place, creation, description, files: post.media.serverIds, settle: setSaved }
    })
    return [...left, ...written].flatMap(({ creation, ...post }) => {
      const { clue } = creation
      return clue ? { clue, mayArrive: creation.mayArrive(), ...post } : []
    })
  }

  /** It closes, with its post saved or given up. */
  drop(form: PostCreateOrEditForm): void {
    this.forms.delete(form)
  }

  serialize(): PostDraft[] {
    const written = [...this.forms].filter(({ hasChanges }) => hasChanges)
    return [...this.left, ...written.map(form => form.serialize())]
  }

  load(saved: unknown): void {
    // Earlier versions kept one for each place.
    const byPlace = Object.entries(Array.isArray(saved) ? {} : (saved ?? {}))
    const drafts = Array.isArray(saved) ? saved : byPlace.map(([place, draft]) => ({ ...draft, place }))
    this.left = (list(PostDraft)(drafts) ?? []).filter(({ media }) => media)
  }

  clear(): void {
    this.left = []
    for (const form of this.forms) form.stopFollowing()
    this.forms.clear()
  }
}
