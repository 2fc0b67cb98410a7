import { list, number, type Of, record, text } from '../../api/records/shape'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'

const Attempt = record({
  name: text,
  spaceId: text,
  /** The user's advertisements before it. */
  known: list(text),
  /** When its form was begun. */
  begun: number,
})

const isMade = async ({ name = '', spaceId, known = [] }: Of<typeof Attempt>): Promise<boolean> => {
  const own = await appProvider.application.findOwnAdvertising()
  return own.some(
    ad =>
      !known.includes(ad.id) && ad.name?.trim() === name.trim() && (ad.spaceId || ad.space?.id) === spaceId,
  )
}

/**
 * Creates an advertisement, and so pays for it. Whoever leaves its form or ends the application before the answer has
 * come, and begins the same again, does not pay again.
 */
export class AdPurchase {
  /** Names what the form makes. */
  private readonly what: string
  /** When it was begun. */
  begun = Date.now()

  constructor(what: string) {
    this.what = what
  }

  /** `agree` is asked before anything is paid. What is found is what an earlier try has made, as it was then. */
  async run(
    story: Wire.CreateAdvertisingParams,
    agree: () => Promise<boolean>,
  ): Promise<'created' | 'found' | 'disagreed'> {
    const { createAdsStory, findOwnAdvertising, model } = appProvider.application
    const { begun } = this
    const { name, spaceId } = story
    const creation = model.attempts.open(this.what, Attempt)
    const tried = creation.clue
    // Somebody who has given up an advertisement and makes another one wants that.
    const isSame = tried?.begun === begun || tried?.name === name
    if (isSame && (await creation.find(isMade))) return 'found'
    if (!(await agree())) return 'disagreed'
    const known = (await findOwnAdvertising()).map(({ id }) => id)
    try {
      await creation.make({ name, spaceId, known, begun }, () => createAdsStory(story))
    } catch (error) {
      if (!(await creation.find(isMade))) throw error
    }
    return 'created'
  }
}
