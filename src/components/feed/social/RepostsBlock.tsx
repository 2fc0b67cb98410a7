/*
 * Shows how often a post was reposted as a SocialPill that runs onPress. The count is read from
 * the post inside this observer and handed on as a plain number.
 */
import { observer } from 'mobx-react-lite'
import { Icon } from '../../../elements/Icon'
import type { News } from '../../../models/feed/News'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { SocialPill } from './SocialPill'

/**
 * Depends on no post, so one element serves all the pills.
 */
const glyph = <Icon name="repost" size={Theme.fontSize18} color={Theme.blueGrayIconColor} />

interface RepostsBlockProps {
  post: News
  onPress: () => unknown
}

export const RepostsBlock = observer(({ post, onPress }: RepostsBlockProps) => (
  <SocialPill glyph={glyph} count={post.repostsCount} label={strings('common.reposts')} onPress={onPress} />
))
