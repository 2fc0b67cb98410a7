/** What the way out of a form has to know. */
interface WrittenForm {
  /** It holds something that the server does not. */
  readonly hasChanges: boolean
  /** It is on its way, and nobody can stop it. */
  readonly sending?: boolean
  /** More was typed or chosen since it was sent. A form that stands still meanwhile has none. */
  readonly hasNewChanges?: boolean
  /** It is over: the server has all of it, or the user has given it up. */
  finish?(): void
  /** Nothing is left to be sent, however often somebody presses while the screen closes. */
  readonly isFinished?: boolean
}

/** What every form that is sent tells of itself. */
export interface SentForm extends WrittenForm {
  /** What it is, for whoever has gone on and hears that it was refused. */
  readonly title: string
  readonly sending: boolean
  /** It has no screen that could be left for good: closing its sheet gives nothing up. */
  readonly isInSheet?: boolean
  setSending(sending: boolean): void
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

export type AnyForm = WrittenForm & Reading

/** Leaving loses only what is not on its way. */
export const wouldLose = ({ sending, hasChanges, hasNewChanges = false }: WrittenForm): boolean =>
  sending ? hasNewChanges : hasChanges
