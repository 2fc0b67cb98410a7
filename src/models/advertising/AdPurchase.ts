import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { SingleCreation } from '../SingleCreation'

interface Attempt {
  story: Wire.CreateAdvertisingParams
  /** The user's advertisements before it. */
  known: ReadonlySet<string>
}

const isMade = ({ story, known }: Attempt, own: readonly Wire.Advertising[]): boolean =>
  own.some(
    ({ id, name, spaceId, space }) =>
      !known.has(id) && name?.trim() === story.name.trim() && (spaceId || space?.id) === story.spaceId,
  )

/** Creates an advertisement, and so pays for it. */
export class AdPurchase {
  private readonly creation = new SingleCreation<Attempt>()

  /** `agree` is asked before anything is paid. What is found is what an earlier try has made, as it was then. */
  async run(
    story: Wire.CreateAdvertisingParams,
    agree: () => Promise<boolean>,
  ): Promise<'created' | 'found' | 'disagreed'> {
    const { createAdsStory, findOwnAdvertising } = appProvider.application
    const own = await findOwnAdvertising()
    if (await this.creation.find(async attempt => isMade(attempt, own))) return 'found'
    if (!(await agree())) return 'disagreed'
    const attempt = { story, known: new Set(own.map(({ id }) => id)) }
    try {
      await this.creation.make(attempt, () => createAdsStory(story))
    } catch (error) {
      if (!(await this.creation.find(async attempt => isMade(attempt, await findOwnAdvertising()))))
        throw error
    }
    return 'created'
  }
}
