/*
 * Draws an avatar as the first that applies of a mark for blocked or deleted, the caller's
 * placeholder when there is no picture, and the picture itself. The mark and the picture share one
 * box of size and rounding, while a placeholder brings its own. A placeholder or picture is
 * wrapped in a `Touchable` when `onPress` is given.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AvatarSize, type AvatarSizeKey } from '../../utils/avatarSizes'
import { Theme } from '../../utils/theme'
import { FastImageWithIndicator } from '../FastImageWithIndicator'
import { getSpaceImage } from '../getSpaceImage'
import { Icon } from '../Icon'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface AvatarBlockProps {
  image?: string | null
  size?: AvatarSizeKey
  customSize?: { width: number; height: number }
  squared?: boolean
  isBlocked?: boolean
  isDeleted?: boolean
  /** What to draw when there is no picture. */
  renderDummy?: (size: AvatarSizeKey) => ReactNode
  onPress?: () => unknown
  /** What a screen reader says of an avatar that can be pressed. */
  label?: string
}

export const AvatarBlock = (props: AvatarBlockProps) => {
  const { image, size, customSize, squared, renderDummy, onPress, label } = props
  // `size` and `customSize` are alternatives. Either one alone sets the box; both together, or
  // neither, leave `dimensions` undefined and the box falls back to large.
  const dimensions = size && customSize ? undefined : (customSize ?? (size && AvatarSize[size]))
  const box = [dimensions ?? AvatarSize.large, squared ? styles.squared : styles.round]

  // Stands before the rest, so a blocked or deleted avatar shows no picture and ignores `onPress`.
  // With both flags set, blocked wins.
  if (props.isBlocked || props.isDeleted)
    return (
      <View style={[box, styles.unavailable]}>
        {props.isBlocked ? (
          <Icon
            name={squared ? 'blocked_space' : 'blocked_user'}
            size={Theme.fontSize18}
            color={Theme.blueH600Color}
          />
        ) : (
          <Icon name="deleted_user" size={aligned(20)} color={Theme.blueH600Color} />
        )}
      </View>
    )

  // Null, undefined and an empty string all count as no picture. Without `renderDummy` the missing
  // image still goes through `getSpaceImage`. The placeholder is told 'large' when no `size` is
  // given.
  const picture =
    !image && renderDummy ? (
      renderDummy(size ?? 'large')
    ) : (
      <FastImageWithIndicator
        source={getSpaceImage(image)}
        resizeMode="contain"
        indicatorProps={{ color: Theme.tintColor }}
        style={box}
      />
    )
  if (!onPress) return picture
  return (
    <Touchable aria-label={label} onPress={onPress} style={box}>
      {picture}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  round: { borderRadius: aligned(60) },
  squared: { borderRadius: aligned(10) },
  unavailable: { backgroundColor: Theme.bgColorLightGray, alignItems: 'center', justifyContent: 'center' },
})
