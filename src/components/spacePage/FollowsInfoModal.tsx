import { appProvider } from '../../core/appProvider'
import { AppText, TextPart } from '../../elements/AppText'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import type { SpaceSubscribersList } from '../../models/spacePage/SpaceSubscribersList'
import { strings } from '../../translations'
import { followedBy } from '../../translations/withMark'
import { createSheet } from '../modals/createSheet'

/** Says what the subscriptions of a business are. */
export const createFollowsInfoSheet = ({ space }: SpaceSubscribersList) =>
  createSheet(() => (
    <InfoSheet
      ctrl={appProvider.application.modal}
      title={strings('space.favourites')}
      titleIcon="starOutlined"
    >
      <AppText lineHeight={20}>
        {followedBy(strings('space.favourites.description'), '')}
        <TextPart weight="700">{space?.name}</TextPart>
      </AppText>
    </InfoSheet>
  ))
