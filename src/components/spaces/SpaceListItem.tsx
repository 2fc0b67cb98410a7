/*
 * Draws a space as one pressable row with its picture, name, profession or type, distance and, if
 * there is one, a brand. A press opens the space's page and then tells the parent which space it
 * was. The row is an observer and keeps no state, so changes come from the space itself.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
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
  // Can be missing, and then the row has no chips.
  const brand = space.firstBrandInList
  const open = () => {
    // The way back is set to the list of spaces. SpacesBottomSheet uses the call that follows to
    // remember the space, and that id is the key of its refresh pill, so pressing another row
    // brings the pill back to its starting place.
    appProvider.application.navigateToSpaceScreen(space.id, { backTo: AppScreens.Spaces })
    onPress?.(space)
  }
  return (
    <Touchable useGestureHandler onPress={open} style={styles.row}>
      <SpaceAvatar space={space} size="medium" />
      <View style={styles.texts}>
        <AppText numberOfLines={1} size={16} weight="600">
          {space.name}
        </AppText>
        <View style={styles.details}>
          <AppText numberOfLines={2} color={Theme.darkGrayIconColor} style={styles.profession}>
            {space.professionOrType}
          </AppText>
          {walking}
          <AppText numberOfLines={1} color={Theme.darkGrayIconColor}>
            {space.distanceFormatted}
          </AppText>
        </View>
        {brand && <BrandChips brandName={brand.shortName} />}
      </View>
      {arrow}
    </Touchable>
  )
})

/**
 * The profession may take up to 70% of its line, so a long one wraps and leaves room for the
 * distance.
 */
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
  details: { flexDirection: 'row', alignItems: 'center', gap: aligned(4) },

  profession: { maxWidth: '70%', marginEnd: aligned(4) },
})
