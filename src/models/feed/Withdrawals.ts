import { makeAutoObservable, observableShallow } from 'mobx'
import { anything, list, number, type Of, record, text } from '../../api/records/shape'

const Withdrawal = record({
  userId: text,
  /** A new post that may have arrived. */
  attempt: anything,
  /** A post that may have been changed, as it was before. */
  before: record({
    id: text,
    description: text,
    attachment_ids: list(text),
    mentions: list(record({ term: text, space_id: text })),
    data: record({ date: text, type: text }),
  }),
  /** What it was to become. */
  change: record({ description: text, attachment_ids: list(text) }),
  /** Photos and videos that a published post may have got unheard. */
  uploads: record({ postId: text, timestamps: list(number) }),
  /** Photos and videos that were sent for it. */
  files: list(text),
})
export type Withdrawal = Of<typeof Withdrawal>

/**
 * What users have given up and the server may have all the same. The device remembers it until it is taken away there.
 * When its user signs out, it waits for them.
 */
export class Withdrawals {
  list: Withdrawal[] = []
  /** Aborts when its user signs out, and nobody waits for its answers any more. */
  private readonly work = new WeakMap<Withdrawal, AbortSignal>()

  constructor() {
    makeAutoObservable<this, 'work'>(this, { list: observableShallow, work: false }, { autoBind: true })
  }

  add(withdrawal: Withdrawal): void {
    this.list.push(withdrawal)
  }

  /** Those of a user that nobody is at yet. */
  begin(userId: string, work: AbortSignal): Withdrawal[] {
    const waiting = this.list.filter(one => one.userId === userId && this.work.get(one)?.aborted !== false)
    for (const withdrawal of waiting) this.work.set(withdrawal, work)
    return waiting
  }

  /** Those that have yet to undo a change of this post. */
  changesOf(userId: string, postId: string): Withdrawal[] {
    return this.list.filter(one => one.userId === userId && one.before?.id === postId)
  }

  /** The post is as it was. There may still be files to take away. */
  setRestored(withdrawal: Withdrawal): void {
    withdrawal.before = undefined
    this.list = [...this.list]
  }

  /** It has to be tried again. */
  release(withdrawal: Withdrawal): void {
    this.work.delete(withdrawal)
  }

  drop(withdrawal: Withdrawal): void {
    this.list = this.list.filter(other => other !== withdrawal)
  }

  serialize(): Withdrawal[] {
    return [...this.list]
  }

  load(saved: unknown): void {
    this.list = list(Withdrawal)(saved) ?? []
  }
}
