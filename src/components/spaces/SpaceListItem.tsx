import { observer } from 'mobx-react-lite'
import { StyleSheet, Text, View } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { BrandChips } from '../../elements/BrandChips'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'
import { SpaceAvatar } from './SpaceAvatar'

const { aligned } = Theme

interface SpaceListItemProps {
  space: Space
  /** After the space's page has been asked for. */
  onPress?: (space: Space) => void
}

// What is the same in every row is drawn once for each.
const walking = <Icon name="faWalking" size={aligned(14)} color={Theme.grayIconColor} />
const arrow = <Icon name="next" size={aligned(16)} color={Theme.textSecondaryGray} />

/** A space in the list of what is around the user. */
export const SpaceListItem = observer(({ space, onPress }: SpaceListItemProps) => {
  const brand = space.firstBrandInList
  const open = () => {
    appProvider.application.navigateToSpaceScreen(space.id, { backTo: AppScreens.Spaces })
    onPress?.(space)
  }
  return (
    <Touchable useGestureHandler onPress={open} style={styles.row}>
      <SpaceAvatar space={space} size="medium" />
      <View style={styles.texts}>
        <Text numberOfLines={1} maxFontSizeMultiplier={1.5} style={styles.name}>
          {space.name}
        </Text>
        <View style={styles.details}>
          <Text numberOfLines={2} maxFontSizeMultiplier={1.5} style={[styles.detail, styles.profession]}>
            {space.professionOrType}
          </Text>
          {walking}
          <Text numberOfLines={1} maxFontSizeMultiplier={1.5} style={styles.detail}>
            {space.distanceFormatted}
          </Text>
        </View>
        {brand && <BrandChips brandName={brand.shortName} />}
      </View>
      {arrow}
    </Touchable>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    minHeight: aligned(76),
    paddingVertical: aligned(6),
    paddingHorizontal: Theme.screenWidthPadding,
  },
  texts: { flex: 1, gap: aligned(2) },
  name: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    fontWeight: '600',
    color: Theme.mainDark,
  },
  details: { flexDirection: 'row', alignItems: 'center', gap: aligned(4) },
  detail: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    color: Theme.darkGrayIconColor,
  },
  profession: { maxWidth: '70%', marginEnd: aligned(4) },
})
