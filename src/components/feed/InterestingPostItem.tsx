import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import { FeedListType } from '../../models/enumerations'
import type { News } from '../../models/feed/News'
import { strings } from '../../translations'
import type { GlyphName } from '../../utils/glyphs'
import { withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

export const interestItemHeight = aligned(112)

/** Tells several photos or a video from a single photo. */
export const mediaBadge = ({ media, firstMedia }: News): GlyphName | undefined => {
  if (media.list.length > 1 && firstMedia?.isPhoto) return 'preview'
  return firstMedia?.isVideo ? 'faPlay' : undefined
}

/** Opens the feed of the whole world at a post. */
const openWorldFeed = (post: News): void => {
  const { model, navigateToInterestingFeed } = appProvider.application
  model.worldInterestingList.setPostId(post.id)
  model.worldInterestingList.setListIsUpdated(false)
  navigateToInterestingFeed(FeedListType.GlobalList)
  model.newsScreenCtrl.scrollInterestingFeedToTop()
}

interface InterestingPostItemProps {
  post: News
  onPress?: (post: News) => unknown
}

/** A post in a grid of three columns, shown by its first picture. */
export const InterestingPostItem = observer(({ post, onPress = openWorldFeed }: InterestingPostItemProps) => {
  const badge = mediaBadge(post)
  return (
    <Touchable
      aria-label={post.description || strings('common.photo')}
      onPress={() => onPress(post)}
      style={styles.cell}
    >
      <FastImageWithIndicator source={{ uri: post.interestingPostCover }} style={styles.picture} />
      {badge && (
        <Icon
          name={badge}
          size={aligned(22)}
          color={Theme.bgColor}
          style={[styles.badge, badge === 'preview' ? styles.corner : styles.middle]}
        />
      )}
    </Touchable>
  )
})

const styles = StyleSheet.create({
  cell: { margin: aligned(2) },
  picture: { width: interestItemHeight, height: interestItemHeight, borderRadius: aligned(4) },
  badge: { ...withShadow({}, { color: Theme.mainDark }), position: 'absolute' },
  corner: { top: aligned(8), end: aligned(8) },
  middle: { top: aligned(45), alignSelf: 'center' },
})
