import { CheckRow } from '../../elements/infoSheet/CheckRow'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import type { PriceQuote } from '../../models/advertising/PriceQuote'
import type { ModalController } from '../../models/kit/ModalController'
import { locale, strings } from '../../translations'

interface AdvertisingDiapasonModalProps {
  ctrl: ModalController
  coverage: Pick<PriceQuote, 'selfEmployed' | 'community'>
}

/** Who is among those that an advertisement reaches. */
export const AdvertisingDiapasonModal = ({ ctrl, coverage }: AdvertisingDiapasonModalProps) => {
  const { selfEmployed, community } = coverage
  const row = (count: number, noun: string) => `${count} ${strings(noun)}`.toLocaleLowerCase(locale)
  return (
    <InfoSheet ctrl={ctrl} closeOnOverlayTap title={`${strings('advertising.coverage.description')}:`}>
      <CheckRow text={row(selfEmployed, 'common.profiles')} />
      <CheckRow text={row(community, 'common.spaces.many')} />
    </InfoSheet>
  )
}
