/*
 * Shows a square or round picture, or a camera on a plain ground when there is none, with a plus
 * at its lower corner. The whole block is one control that calls handleChangeAvatar, and its
 * spoken label changes with the presence of a picture.
 */
import { StyleSheet, View } from 'react-native'
import { strings } from '../../translations'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'
import { FastImageWithIndicator } from '../FastImageWithIndicator'
import { Icon } from '../Icon'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface AddOrEditAvatarProps {
  /**
   * An empty string means that there is no picture yet.
   */
  imgUri: string
  rounded?: boolean
  handleChangeAvatar: () => unknown
  /**
   * Tints only the empty tile; once there is a picture, the error no longer shows here.
   */
  error?: boolean
}

/** The picture of a person or place, which a tap changes. */
export const AddOrEditAvatar = (props: AddOrEditAvatarProps) => {
  const { imgUri, rounded, handleChangeAvatar, error } = props
  // Shared by both cases, so picture and placeholder have the same size and corners and nothing
  // shifts when one replaces the other.
  const tile = [styles.tile, rounded && styles.rounded]
  return (
    <Touchable
      aria-label={strings(imgUri ? 'common.photo.select' : 'common.photo.add')}
      onPress={handleChangeAvatar}
      style={styles.row}
    >
      {imgUri ? (
        <FastImageWithIndicator source={{ uri: imgUri }} style={tile} />
      ) : (
        <View style={[tile, styles.empty, error && styles.failed]}>
          <Icon name="faCamera" size={aligned(25)} color={Theme.blueGrayIconColor} />
        </View>
      )}
      <View style={styles.plus}>
        <Icon name="plus" size={Theme.fontSize16} color={Theme.tintColorOld} />
      </View>
    </Touchable>
  )
}

/**
 * The round variant takes half of this as its radius, which makes the square tile a circle. The
 * plus reaches 22 units beyond the end edge, so neighbours need to leave that room.
 */
const SIZE = aligned(100)

const styles = StyleSheet.create({
  row: { width: SIZE, height: SIZE },
  tile: { width: SIZE, height: SIZE, borderRadius: aligned(15) },
  rounded: { borderRadius: SIZE / 2 },
  empty: { alignItems: 'center', justifyContent: 'center', backgroundColor: Theme.bg2GrayColor },
  failed: { backgroundColor: Theme.lightPinkH400 },
  plus: withShadow(
    {
      position: 'absolute',
      bottom: 0,
      end: aligned(-22),
      width: aligned(48),
      height: aligned(48),
      borderRadius: aligned(24),
      alignItems: 'center',
      justifyContent: 'center',
    },
    { shadowType: ShadowType.BottomOnly },
  ),
})
