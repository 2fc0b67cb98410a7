import { list, number, type Of, record, text } from '../../api/records/shape'

/**
 * A post that may have arrived: the server's copy is known by when it was begun, and stands at one of those in whose
 * names it has been sent.
 */
export const SentPost = record({
  sent_date: number,
  sent_by: list(text),
  /** What a published post was to become. */
  change: record({ description: text, attachment_ids: list(text) }),
})
export type SentPost = Of<typeof SentPost>
