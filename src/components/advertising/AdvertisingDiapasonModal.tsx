/*
 * Breaks the coverage of a quote down into its two counts, each written as a number with a noun in
 * the fitting plural form.
 */
import { CheckRow } from '../../elements/infoSheet/CheckRow'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import type { PriceQuote } from '../../models/advertising/PriceQuote'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Pluralize } from '../../translations/pluralize'
import { withMark } from '../../translations/withMark'
import { formatPoints } from '../../utils/format'

interface AdvertisingDiapasonModalProps {
  ctrl: ModalController
  /**
   * Only these two counts are needed, so a whole quote can be passed as it is.
   */
  coverage: Pick<PriceQuote, 'selfEmployed' | 'community'>
}

/**
 * `noun` is the stem of three translation keys: 'advertising.profile' leads to `.one`, `.many` and
 * `.other`. The plural is chosen by the bare count, not by its formatted text.
 */
const counted = (count: number, noun: string): string =>
  `${formatPoints(count)} ${strings(Pluralize(count, `${noun}.one`, `${noun}.many`, `${noun}.other`))}`

/** Who is among those that an advertisement reaches. */
export const AdvertisingDiapasonModal = ({ ctrl, coverage }: AdvertisingDiapasonModalProps) => {
  const { selfEmployed, community } = coverage
  return (
    <InfoSheet
      ctrl={ctrl}
      closeOnOverlayTap
      title={withMark(strings('advertising.coverage.description'), ':')}
    >
      <CheckRow text={counted(selfEmployed, 'advertising.profile')} />
      <CheckRow text={counted(community, 'advertising.business')} />
    </InfoSheet>
  )
}
