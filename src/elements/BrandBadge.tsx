/*
 * Draws one chosen item as a chip with its name, a logo if it has one, and a cross that hands the
 * item back through `removeBrand`. The chip keeps no state, so it goes away only when its parent
 * stops drawing it.
 */
import { observer } from 'mobx-react-lite'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'
import { FastImageWithIndicator } from './FastImageWithIndicator'
import { Icon } from './Icon'
import { iconLabel } from './iconLabel'
import { hitSlopAround, Touchable } from './Touchable'

const { aligned } = Theme

interface Brand {
  id: string
  /**
   * The key itself counts: without it no picture is drawn, while a key holding undefined still
   * takes the room and shows the sign of a broken picture.
   */
  logo?: string
  shortName: string
}

interface Category {
  id: string
  name: string
  primary?: boolean
}

interface BrandBadgeProps<T> {
  item: T
  isCategory?: boolean
  /**
   * A chip without this keeps a gap at its end for the next one.
   */
  isLast?: boolean
  removeBrand: (item: T) => unknown
  style?: StyleProp<ViewStyle>
}

/** A chosen brand or category, which can be taken back. */
export const BrandBadge = observer(<T extends Brand | Category>(props: BrandBadgeProps<T>) => {
  const { item, isCategory, isLast, removeBrand, style } = props
  // Tells the two kinds apart by their fields, not by `isCategory`, which changes only the look.
  const name = 'name' in item ? item.name : item.shortName
  // Later styles win, so a primary category has the blue ground in place of the gray one, and the
  // caller's `style` overrules both.
  return (
    <View
      style={[
        styles.chip,
        isCategory && styles.category,
        'primary' in item && item.primary && styles.primary,
        !isLast && styles.followed,
        style,
      ]}
    >
      {'logo' in item && (
        <FastImageWithIndicator
          source={{ uri: item.logo }}
          resizeMode="cover"
          indicatorProps={{ color: Theme.tintColor }}
          style={styles.logo}
          imageStyle={styles.picture}
        />
      )}
      <AppText numberOfLines={1} size={13} weight="500" color={Theme.textDarkBlueH900} style={styles.text}>
        {name}
      </AppText>
      <Touchable
        aria-label={`${iconLabel('close')} ${name}`}
        hitSlop={hitSlopAround(aligned(12))}
        onPress={() => removeBrand(item)}
      >
        <Icon
          name="close"
          size={aligned(12)}
          color={isCategory ? Theme.darkGrayIconColor : Theme.textSecondaryGray}
        />
      </Touchable>
    </View>
  )
})

/**
 * `maxWidth` together with the shrinking text keeps the cross within the chip when a name is long.
 */
const styles = StyleSheet.create({
  chip: {
    flexGrow: 1,
    maxWidth: '100%',
    height: aligned(32),
    borderWidth: aligned(1),
    borderRadius: aligned(20),
    borderColor: Theme.textSecondaryGray,
    paddingHorizontal: Theme.space10,
    gap: aligned(6),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  category: { flexGrow: 0, borderWidth: 0, marginBottom: aligned(4), backgroundColor: Theme.lightGrayColor },
  primary: { backgroundColor: Theme.blueH400Color },
  followed: { marginEnd: aligned(6) },
  logo: { width: aligned(20), height: aligned(20), borderRadius: aligned(4) },
  picture: { borderRadius: aligned(6) },
  text: { flexShrink: 1 },
})
