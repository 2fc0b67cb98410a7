import { observer } from 'mobx-react-lite'
import { StyleSheet, Text, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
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
  isLast?: boolean
}

/** One of the user's own spaces. */
export const MySpaceListView = observer(({ space, backTo, isLast }: MySpaceListViewProps) => {
  const { id, name, professionOrType, isBanned } = space
  const menu = getMySpaceMenuItems(space, backTo)
  const open = () => {
    const { model, navigateToOwnSpaceScreen, navigateToSpaceScreen } = appProvider.application
    const { profileSpaceId, space: own } = model.profile
    if (id === profileSpaceId && !own?.isSelfEmployed) navigateToOwnSpaceScreen()
    else navigateToSpaceScreen(id, { backTo: backTo.screen, backToParams: backTo.backToParams })
  }
  return (
    <View style={[styles.card, isLast && styles.last]}>
      <Touchable aria-label={name} onPress={open} style={styles.page}>
        <Band space={space} />
        <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.kind}>
          {professionOrType}
        </Text>
        {isBanned && (
          <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.blocked}>
            {strings('block.space')}
          </Text>
        )}
      </Touchable>
      {!isBanned && <SpaceOrProfileStatsView space={space} />}
      {!!menu.length && (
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

const Band = observer(({ space: { isBanned, cover, avatar } }: { space: Space }) => {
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

const text = {
  fontFamily: Theme.fontFamilyRegular,
  textAlign: 'center',
  marginHorizontal: Theme.space16,
} as const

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
  name: {
    ...text,
    fontSize: Theme.fontSize16,
    lineHeight: Theme.fontSize22,
    fontWeight: '600',
    color: Theme.mainDark,
  },
  kind: {
    ...text,
    fontSize: Theme.fontSize13,
    lineHeight: Theme.fontSize18,
    color: Theme.darkGrayIconColor,
  },
  blocked: {
    ...text,
    marginTop: 'auto',
    marginBottom: Theme.space8,
    fontSize: Theme.fontSize14,
    fontWeight: '500',
    color: Theme.errorTextColor,
  },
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
