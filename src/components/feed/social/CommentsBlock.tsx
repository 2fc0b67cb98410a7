/*
 * Shows the number of comments as a SocialPill that runs onPress when tapped. The count is read
 * here, inside an observer, because the pill itself observes nothing.
 */
import { observer } from 'mobx-react-lite'
import { Icon } from '../../../elements/Icon'
import type { SocialCountersEntity } from '../../../models/feed/SocialCountersEntity'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { SocialPill } from './SocialPill'

const glyph = <Icon name="comment" size={Theme.fontSize18} color={Theme.blueGrayIconColor} />

interface CommentsBlockProps {
  socialCounters?: SocialCountersEntity
  onPress: () => unknown
}

/**
 * Counters that are not there count as 0, so the pill keeps its place.
 */
export const CommentsBlock = observer(({ socialCounters, onPress }: CommentsBlockProps) => (
  <SocialPill
    glyph={glyph}
    count={socialCounters?.comments ?? 0}
    label={strings('common.comment')}
    onPress={onPress}
  />
))
