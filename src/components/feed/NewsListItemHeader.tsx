/*
 * Draws the line that heads a post: avatar, name and date, with an optional repost glyph before
 * them and an optional menu button after them. The space shown is worked out first, then the date
 * and the author block are built from it, and at last the layout decides whether that block can be
 * pressed. A post without a space shows just its date.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { SpaceAvatarDummy } from '../../elements/avatars/SpaceAvatarDummy'
import { CachedPicture } from '../../elements/CachedPicture'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Touchable } from '../../elements/Touchable'
import type { News } from '../../models/feed/News'
import type { Space } from '../../models/spaces/Space'
import { AvatarSize } from '../../utils/avatarSizes'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

interface NewsListItemHeaderProps {
  item: News
  /** Who is shown, if not the author. */
  space?: Space
  /**
   * Without it no menu button is drawn, as in the header of a reposted original.
   */
  onMenuPress?: () => unknown
  /** The page that it would lead to is open. */
  unClickable?: boolean
  /** What another post shares. */
  isOriginal?: boolean
}

/** Who published a post, and when. */
export const NewsListItemHeader = observer((props: NewsListItemHeaderProps) => {
  const { item, onMenuPress, unClickable, isOriginal } = props
  // The given space replaces the post's own but never fills in for a missing one: if item.space is
  // absent, no author is shown, even when props.space is set.
  const space = item.space && (props.space ?? item.space)
  // An empty date gives false, which React draws as nothing, so no blank line is left under the
  // name.
  const date = item.dateFormatted !== '' && (
    <AppText numberOfLines={1} size={13} weight="500" color={Theme.grayIconColor}>
      {item.dateFormatted}
    </AppText>
  )
  // Without a space this is not an element but the missing value itself, which is what lets
  // `author ?? date` below fall back to the date.
  const author = space && (
    <>
      {space.avatar ? (
        // Without a spinner: many of them fly by.
        <View style={[styles.avatar, space.type === SpaceType.Community && styles.squared]}>
          <CachedPicture source={{ uri: space.avatar }} fit="cover" />
        </View>
      ) : (
        <SpaceAvatarDummy space={space} size="medium" />
      )}
      <View style={styles.texts}>
        {!!space.name && (
          <AppText numberOfLines={1} size={16} weight="600">
            {space.name}
          </AppText>
        )}
        {date}
      </View>
    </>
  )
  // The check for a space is for the types: the pressable variant is drawn only when there is an
  // author, and so a space.
  const open = () =>
    space && appProvider.application.navigateToSpaceScreen(space.id, { backTo: AppScreens.MyNews })
  // The author can be pressed only if there is one and unClickable is not set. The menu's touch
  // area is widened on all sides but the left, where it would reach over the author.
  return (
    <View style={[styles.header, isOriginal && styles.original]}>
      {isOriginal && originalGlyph}
      {!author || unClickable ? (
        <View style={styles.author}>{author ?? date}</View>
      ) : (
        <Touchable onPress={open} style={styles.author}>
          {author}
        </Touchable>
      )}
      {onMenuPress && (
        <Touchable
          aria-label={iconLabel('ellipsis')}
          onPress={onMenuPress}
          hitSlop={{ ...Theme.smallElementsHitSlop, left: 0 }}
          style={styles.menu}
        >
          {menuGlyph}
        </Touchable>
      )}
    </View>
  )
})

/**
 * Both glyphs are made once and shared by all headers, so React need not compare them again when a
 * header is redrawn.
 */
const menuGlyph = <Icon name="ellipsis" size={20} color={Theme.grayIconColor} />
const originalGlyph = (
  <Icon name="repost" size={22} color={Theme.blueGrayIconColor} style={{ marginEnd: Theme.space12 }} />
)

/**
 * The avatar's View clips the picture to its rounded corners. squared comes later in the style
 * array, so its smaller radius wins for communities. texts takes the remaining width, which is
 * what makes a long name end in an ellipsis.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: Theme.space16 },
  original: { marginTop: Theme.space12 },
  author: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  avatar: {
    ...AvatarSize.medium,
    borderRadius: aligned(22),
    overflow: 'hidden',
    backgroundColor: Theme.lightGrayColor,
  },
  squared: { borderRadius: aligned(10) },
  texts: { flex: 1, marginStart: Theme.space20, alignItems: 'flex-start' },
  menu: { width: aligned(40), alignItems: 'flex-end' },
})
