/*
 * Draws one of the user's own spaces as a card: a picture band, the name, a line on its kind, the
 * statistics and a menu. A ban changes several parts at once, as the band turns to a blocked sign,
 * a notice appears and the statistics disappear. A tap on the upper part opens the space's page,
 * and the way back is handed along. The menu button lies over the card and is drawn when there is
 * something to put in it.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { faded, leaving } from '../../elements/leaving'
import { Touchable } from '../../elements/Touchable'
import type { BackTarget } from '../../models/chats/CreateBrandConfig'
import { getMySpaceMenuItems } from '../../models/spaces/getMySpaceMenuItems'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme, withOpacity } from '../../utils/theme'
import { SpaceOrProfileStatsView } from './SpaceOrProfileStatsView'

const { aligned } = Theme

interface MySpaceListViewProps {
  space: Space
  /** Where the page of the space leads back to. */
  backTo: BackTarget
  /**
   * Adds a margin below the card, which keeps the end of a list clear of what floats over it.
   */
  isLast?: boolean
}

/** One of the user's own spaces. */
export const MySpaceListView = observer(({ space, backTo, isLast }: MySpaceListViewProps) => {
  const { id, name, professionOrType, isBanned, membership } = space
  // Kept as a function because it serves twice: its length decides on each render whether the
  // button appears, and the menu modal receives the function itself rather than a finished array.
  const menu = () => getMySpaceMenuItems(space, backTo)
  const open = () => {
    const { model, navigateToOwnSpaceScreen, navigateToSpaceScreen } = appProvider.application
    const { profileSpaceId, space: own } = model.profile
    // The user's profile space goes to the own-space screen unless it is self-employed. An
    // unloaded `own` counts as not self-employed, so a matching id is enough then. Other spaces,
    // and a self-employed profile, open the general page, which is told where to lead back to.
    if (id === profileSpaceId && !own?.isSelfEmployed) navigateToOwnSpaceScreen()
    else navigateToSpaceScreen(id, { backTo: backTo.screen, backToParams: backTo.backToParams })
  }
  // A card whose membership is being changed is faded. Otherwise it carries the style made for its
  // own id, so the two never apply together.
  return (
    <View
      style={[styles.card, isLast && styles.last, membership.isChanging ? faded : leaving(`space ${id}`)]}
    >
      <Touchable onPress={open} style={styles.page}>
        <Band space={space} />
        <AppText
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
          size={16}
          weight="600"
          lineHeight={22}
          style={styles.text}
        >
          {name}
        </AppText>
        <AppText
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
          size={13}
          lineHeight={18}
          color={Theme.darkGrayIconColor}
          style={styles.text}
        >
          {professionOrType}
        </AppText>
        {isBanned && (
          <AppText
            numberOfLines={1}
            maxFontSizeMultiplier={1.2}
            weight="500"
            color={Theme.errorTextColor}
            style={[styles.text, styles.blocked]}
          >
            {strings('block.space')}
          </AppText>
        )}
      </Touchable>
      {!isBanned && <SpaceOrProfileStatsView space={space} />}
      {!!menu().length && (
        <Touchable
          aria-label={iconLabel('ellipsis')}
          onPress={() => appProvider.application.showMenuModal(menu)}
          style={styles.menu}
        >
          <Icon name="ellipsis" size={aligned(18)} color={Theme.mainDark} />
        </Touchable>
      )}
    </View>
  )
})

/**
 * The ban is tested before the picture, so a blocked space shows the sign even when it has a
 * cover.
 */
const Band = observer(({ space: { isBanned, cover, avatar } }: { space: Space }) => {
  // An empty string falls through as well, so a space with a blank cover shows its avatar, and one
  // with neither gets the placeholder icon.
  const picture = cover || avatar
  if (isBanned)
    return (
      <View style={[styles.band, styles.blockedBand]}>
        <View style={styles.tile}>
          <Icon name="space_banned" size={aligned(36)} color={Theme.blueH600Color} />
        </View>
      </View>
    )
  if (!picture)
    return (
      <View style={styles.band}>
        <Icon name="no_cover" size={aligned(48)} color={Theme.noCoverIconColor} />
      </View>
    )
  return <FastImageWithIndicator source={{ uri: picture }} style={styles.band} />
})

/**
 * The card has a fixed height and `page` takes what the statistics leave of it. The automatic top
 * margin of `blocked` pushes the notice to the bottom of that space. `menu` is taken out of the
 * flow, and its `end` offset follows the reading direction.
 */
const styles = StyleSheet.create({
  card: {
    height: aligned(254),
    paddingBottom: Theme.space10,
    borderRadius: Theme.space16,
    backgroundColor: Theme.bgColor,
    boxShadow: `0 ${aligned(4)}px ${aligned(14)}px ${withOpacity(Theme.tintColor, 0.1)}`,
  },
  last: { marginBottom: aligned(50) },
  page: { flex: 1 },
  band: {
    height: aligned(136),
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: Theme.space12,
    borderTopStartRadius: Theme.space16,
    borderTopEndRadius: Theme.space16,
    backgroundColor: Theme.blueH400Color,
  },
  blockedBand: { backgroundColor: Theme.bg2GrayColor },
  tile: {
    width: aligned(64),
    height: aligned(64),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Theme.space16,
    backgroundColor: Theme.bgColor,
  },
  text: { textAlign: 'center', marginHorizontal: Theme.space16 },
  blocked: { marginTop: 'auto', marginBottom: Theme.space8 },
  menu: {
    position: 'absolute',
    top: Theme.space12,
    end: Theme.space12,
    width: aligned(32),
    height: aligned(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(16),
    backgroundColor: Theme.bgColor,
  },
})
