/** What every form that is sent tells of itself. */
export interface SentForm {
  /** What it is, for whoever has gone on and hears that it was refused. */
  readonly title: string
  /** It holds something that the server does not. */
  readonly hasChanges: boolean
  /** It is on its way, and nobody can stop it. */
  readonly sending: boolean
  /** More was typed or chosen since it was sent. A form that stands still meanwhile has none. */
  readonly hasNewChanges?: boolean
  setSending(sending: boolean): void
  /** It is over: the server has all of it, or the user has given it up. */
  finish?(): void
}

/** `loading` is said of what is being read alone, so it goes with `failed`. What is being sent is `sending`. */
type Reading =
  | { readonly loading?: never }
  | {
      /** What the form edits is on its way to it. */
      readonly loading: boolean
      /** It could not be had. */
      readonly failed: boolean
    }

export type AnyForm = SentForm & Reading

/** Leaving loses only what is not on its way. */
export const wouldLose = ({ sending, hasChanges, hasNewChanges = false }: SentForm): boolean =>
  sending ? hasNewChanges : hasChanges
