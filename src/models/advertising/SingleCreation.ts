import { ApiError } from '../../api/ApiError'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'

interface Attempt {
  story: Wire.CreateAdvertisingParams
  /** The user's advertisements before it. */
  known: ReadonlySet<string>
}

/** An answer that says no. After any other failure the server may have done it all the same. */
const isRefused = (error: unknown): boolean =>
  ApiError.isApiError(error) && Math.trunc((error.httpStatus ?? 0) / 100) === 4

const made = ({ story, known }: Attempt, own: readonly Wire.Advertising[]): boolean =>
  own.some(
    ({ id, name, spaceId, space }) =>
      !known.has(id) && name?.trim() === story.name.trim() && (spaceId || space?.id) === story.spaceId,
  )

/** Creates an advertisement once, however often it is tried and whichever answer is lost: each one is paid for. */
export class SingleCreation {
  /** The last one that may have succeeded. */
  private attempt?: Attempt

  /** `agree` is asked before anything is paid. What is found is what an earlier try has made, as it was then. */
  async run(
    story: Wire.CreateAdvertisingParams,
    agree: () => Promise<boolean>,
  ): Promise<'created' | 'found' | 'disagreed'> {
    const { createAdsStory, findOwnAdvertising } = appProvider.application
    const own = await findOwnAdvertising()
    if (this.attempt && made(this.attempt, own)) return 'found'
    if (!(await agree())) return 'disagreed'
    const attempt = { story, known: new Set(own.map(({ id }) => id)) }
    this.attempt = attempt
    try {
      await createAdsStory(story)
    } catch (error) {
      if (isRefused(error)) this.attempt = undefined
      else if (made(attempt, await findOwnAdvertising())) return 'created'
      throw error
    }
    return 'created'
  }
}
