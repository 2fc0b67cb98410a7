/*
 * Draws a post as a card with two separate touch areas. The picture opens the feed that the strip
 * belongs to, at this post, and the line below opens the screen of the post's space. The strip
 * decides the measures, so the same card serves both of its looks.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { AppText } from '../../../elements/AppText'
import { FastImageWithIndicator } from '../../../elements/FastImageWithIndicator'
import { leaving } from '../../../elements/leaving'
import { Touchable } from '../../../elements/Touchable'
import type { FeedListType } from '../../../models/enumerations'
import type { News } from '../../../models/feed/News'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { SpaceAvatar } from '../../spaces/SpaceAvatar'
import { MediaBadge } from '../MediaBadge'
import { openDiscoverFeed } from './openDiscoverFeed'

interface InterestingTodayPostItemProps {
  /**
   * Decides only which feed a press opens, not how the card looks.
   */
  type: FeedListType
  post: News
  width: number
  /**
   * Of the picture alone. The author's line adds to it, so the whole card is taller than this,
   * while the width holds for all of it.
   */
  height: number
}

/** A post in a strip: its first picture, and whose it is. */
export const InterestingTodayPostItem = observer((props: InterestingTodayPostItemProps) => {
  const { type, post, width, height } = props
  // May be absent, and then the card is a picture without an author's line.
  const { space } = post
  // The label falls back on the word for a photo also when the description is an empty string,
  // which `??` would let through.
  return (
    <View style={[{ width }, leaving(`post ${post.id}`)]}>
      <Touchable
        aria-label={post.description || strings('common.photo')}
        onPress={() => openDiscoverFeed(type, post.id)}
      >
        <FastImageWithIndicator
          source={{ uri: post.interestingPostCover }}
          indicatorProps={{ color: Theme.tintColor }}
          style={{ width, height, borderRadius: Theme.space8 }}
        />
        <MediaBadge post={post} />
      </Touchable>
      {space && (
        <Touchable
          onPress={() => appProvider.application.navigateToSpaceScreen(space.id)}
          style={styles.author}
        >
          <SpaceAvatar space={space} size="medium" />
          <AppText numberOfLines={2} size={16} weight="600" lineHeight={22} style={styles.name}>
            {space.name}
          </AppText>
        </Touchable>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  author: { flexDirection: 'row', alignItems: 'center', gap: Theme.space8, marginTop: Theme.space8 },
  /** A long word would widen it beyond its card in a browser. */
  name: { flexShrink: 1, minWidth: 0 },
})
