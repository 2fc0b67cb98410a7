/*
 * Draws a post as a square picture with a badge over its media, and opens it on a press. Without a
 * handler from the parent, the press leads to the discover feed of the whole world, placed at this
 * post. The label read aloud is the description, or the word for a photo when that is empty.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { leaving } from '../../elements/leaving'
import { Touchable } from '../../elements/Touchable'
import { FeedListType } from '../../models/enumerations'
import type { News } from '../../models/feed/News'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { openDiscoverFeed } from './discover/openDiscoverFeed'
import { MediaBadge } from './MediaBadge'

const { aligned } = Theme

/**
 * Used for the width as well, which makes the picture square.
 */
const interestItemHeight = aligned(112)

/** Opens the feed of the whole world at a post. */
const openWorldFeed = (post: News) => openDiscoverFeed(FeedListType.GlobalList, post.id)

/**
 * A given onPress replaces the default altogether, and what it returns is ignored.
 */
interface InterestingPostItemProps {
  post: News
  onPress?: (post: News) => unknown
}

/** A post in a grid of three columns, shown by its first picture. */
export const InterestingPostItem = observer(({ post, onPress = openWorldFeed }: InterestingPostItemProps) => (
  <Touchable
    aria-label={post.description || strings('common.photo')}
    onPress={() => onPress(post)}
    style={[styles.cell, leaving(`post ${post.id}`)]}
  >
    <FastImageWithIndicator source={{ uri: post.interestingPostCover }} style={styles.picture} />
    <MediaBadge post={post} />
  </Touchable>
))

/**
 * The margin counts on both sides, so a cell takes 112 + 2 + 2 = 116 units before scaling, and a
 * row of three takes 348.
 */
const styles = StyleSheet.create({
  cell: { margin: aligned(2) },
  picture: { width: interestItemHeight, height: interestItemHeight, borderRadius: aligned(4) },
})
