/*
 * Arranges the pictures of a message in columns of tiles. The layout function takes the pictures
 * and their surroundings and returns the columns, each tile with its index, height, corners and
 * the number of pictures it stands for beyond its own. The components here only draw that result
 * and report presses by index.
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Touchable } from '../../elements/Touchable'
import type { Place } from '../../models/chats/chatRows'
import { type GalleryTile, galleryLayout } from '../../models/chats/galleryLayout'
import type { ChatAttachment } from '../../platform/chatService'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/**
 * Own message, place and text are not used here; they travel together to the layout function.
 */
interface Props {
  pictures: readonly ChatAttachment[]
  isOwn: boolean
  place: Place
  hasText: boolean
  /**
   * Gets the index that the layout gave the tile, not its position within a column.
   */
  onPress(index: number): void
  onLongPress?: () => void
}

/** The pictures of one message. */
export const ChannelGallery = ({ pictures, onPress, onLongPress, ...surroundings }: Props) => (
  <View style={styles.gallery}>
    {galleryLayout(pictures, surroundings).map(column => (
      <View key={column[0]?.index} style={[styles.column, pictures.length === 2 && styles.pair]}>
        {column.map(tile => (
          <Tile
            key={tile.index}
            tile={tile}
            isHalf={pictures.length === 2}
            onPress={() => onPress(tile.index)}
            onLongPress={onLongPress}
          />
        ))}
      </View>
    ))}
  </View>
)

/**
 * The presses are passed on to the touchable as they are, so the index is already bound by the
 * gallery.
 */
interface TileProps {
  tile: GalleryTile
  /** Two stand side by side. */
  isHalf: boolean
  onPress(): void
  onLongPress?: () => void
}

/**
 * The index counts from 0 and the spoken number from 1: index 3 with 2 more is read out as picture
 * 4, +2. The height is scaled here, while the corners are used just as the layout gives them.
 */
const Tile = ({ tile: { index, url, height, corners, more }, isHalf, ...presses }: TileProps) => (
  <Touchable
    aria-label={`${strings('message.image')} ${index + 1}${more > 0 ? `, +${more}` : ''}`}
    activeOpacity={0.8}
    hitSlop={NONE}
    {...presses}
    style={[styles.tile, isHalf && styles.half]}
  >
    <FastImageWithIndicator
      source={{ uri: url }}
      style={{
        height: Theme.aligned(height),
        borderTopStartRadius: corners.topStart,
        borderTopEndRadius: corners.topEnd,
        borderBottomStartRadius: corners.bottomStart,
        borderBottomEndRadius: corners.bottomEnd,
      }}
    />
    {more > 0 && (
      <View style={styles.more}>
        <AppText size={26} weight="700" color={Theme.bgColor}>
          {`+${more}`}
        </AppText>
      </View>
    )}
  </Touchable>
)

/**
 * Neighbouring tiles touch, so none may take presses beyond its own edge.
 */
const NONE = { top: 0, bottom: 0, left: 0, right: 0 }

/**
 * With exactly two pictures a column turns into a row, where tiles start from a width of 0 and
 * grow by equal shares. The cover with the number has a margin of 1 to match the tile's padding,
 * so it lies on the picture and not on the gap around it.
 */
const styles = StyleSheet.create({
  gallery: { flexDirection: 'row', width: Theme.aligned(256), overflow: 'hidden' },
  column: { flex: 1 },
  pair: { flexDirection: 'row' },
  tile: { flexGrow: 1, flexBasis: 'auto', flexShrink: 1, padding: 1 },
  /** However wide its picture is: a browser would give the larger one more room. */
  half: { width: 0 },
  more: {
    ...StyleSheet.absoluteFill,
    margin: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.backdropColor,
  },
})
