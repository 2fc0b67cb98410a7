/*
 * Draws a tile with a picture icon in the middle and a round mark in the upper corner. One flag
 * changes the whole look: a selected tile gets a shadow, a filled mark with a tick and a gradient
 * icon, while any other has an empty ring and a pale icon.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { GradientIcon } from '../../elements/GradientIcon'
import { Icon } from '../../elements/Icon'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'

interface MediaSquareProps {
  selected?: boolean
  /**
   * Applied last, so it wins over the tile's own styles: a width of 74 replaces 76 while the
   * height stays.
   */
  style?: StyleProp<ViewStyle>
}

/** One picture of a drawn gallery. */
export const MediaSquare = ({ selected, style }: MediaSquareProps) => (
  <View style={[styles.tile, selected && styles.selected, style]}>
    <View style={[styles.mark, selected && styles.filled]}>
      {selected && <Icon name="done" size={aligned(8)} color={Theme.blueGrayIconColor} />}
    </View>
    {selected ? (
      <GradientIcon name="panorama" size={aligned(24)} />
    ) : (
      <Icon name="panorama" size={aligned(24)} color={Theme.mapPinCommunity} style={styles.pale} />
    )}
  </View>
)

const { aligned } = Theme

/**
 * The mark's radius of 8 is half its side of 16, which makes it a circle. Placed by `end`, it
 * changes sides in right-to-left layouts.
 */
const styles = StyleSheet.create({
  tile: {
    width: aligned(76),
    height: aligned(76),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(4),
    backgroundColor: Theme.lightGrayColor,
  },
  selected: withShadow(
    { backgroundColor: Theme.bgColor },
    { shadowType: ShadowType.AllRound, color: Theme.grayIconColor },
  ),
  mark: {
    position: 'absolute',
    top: aligned(4),
    end: aligned(4),
    width: aligned(16),
    height: aligned(16),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(8),
    borderWidth: aligned(1),
    borderColor: Theme.blueH500Color,
  },
  filled: { borderWidth: 0, backgroundColor: Theme.blueH300Color },
  pale: { opacity: 0.6 },
})
