import { list, type Of, record, text } from '../../api/records/shape'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { SingleCreation } from '../SingleCreation'

const Attempt = record({
  name: text,
  spaceId: text,
  /** The user's advertisements before it. */
  known: list(text),
})
type Attempt = Of<typeof Attempt>

/**
 * Creates an advertisement, and so pays for it. Whoever leaves its form or ends the application before the answer has
 * come, and begins the same again, does not pay again.
 */
export class AdPurchase {
  /** Names what is made. */
  private readonly what: string

  constructor(what: string) {
    this.what = what
  }

  private get creation(): SingleCreation<Attempt> {
    return appProvider.application.model.attempts.open(this.what, Attempt)
  }

  /** Nobody has heard yet how the last try ended. It may have taken the points. */
  get isUncertain(): boolean {
    return this.what in appProvider.application.model.attempts.serialize()
  }

  /** Whether an earlier try has made it unheard. It stays known as such until the user hears of it. */
  async isMade(): Promise<boolean> {
    const { clue } = this.creation
    return clue !== undefined && this.isThere(clue)
  }

  /** The user may have made the same since in another way, such as by running another one again. */
  private async isThere({ name = '', spaceId, known = [] }: Attempt): Promise<boolean> {
    const own = await appProvider.application.getMyAdvertisingList()
    return own.some(
      ad =>
        !known.includes(ad.id) &&
        ad.name?.trim() === name.trim() &&
        (ad.spaceId || ad.space?.id) === spaceId &&
        this.creation.mayHaveMade(ad.created),
    )
  }

  setTold(): void {
    this.creation.setClue()
  }

  /**
   * `agree` fails when the user would pay something else than they have seen. What is found is what an earlier try has
   * made, as it was then.
   */
  async run(story: Wire.CreateAdvertisingParams, agree: () => Promise<void>): Promise<'created' | 'found'> {
    const { createAdsStory, getMyAdvertisingList } = appProvider.application
    const { name, spaceId } = story
    let result: 'created' | 'found' = 'found'
    await this.creation.make(
      attempt => this.isThere(attempt),
      async () => {
        await agree()
        return { name, spaceId, known: (await getMyAdvertisingList()).map(({ id }) => id) }
      },
      () => {
        result = 'created'
        return createAdsStory(story)
      },
    )
    return result
  }
}
