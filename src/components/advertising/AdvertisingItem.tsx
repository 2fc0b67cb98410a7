/*
 * Draws one advertisement as a card: picture, name, space, a status line and the figures, with a
 * menu behind the ellipsis. The status line gives the start date of an advertisement that is not
 * blocked and has one, and `statusText` otherwise. The menu is handed over as a function, so its
 * rows are built from the advertisement by `menuOf` when that function is called, not when the
 * card renders.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { leaving } from '../../elements/leaving'
import { Touchable } from '../../elements/Touchable'
import type { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { strings } from '../../translations'
import { withValue } from '../../translations/withMark'
import { dateToString } from '../../utils/dates'
import { Theme, withOpacity } from '../../utils/theme'
import { AdvertisingPicture } from './AdvertisingPicture'
import { AdvertisingStats } from './AdvertisingStats'

/** What can be done with one of the user's advertisements. One that has ended can be run again. */
const menuOf = (ad: AdvertisingNew): ModalMenuItem[] => {
  const app = appProvider.application
  // Wraps each row in the same way, so that no row can forget to close the menu. `title` is a
  // translation key, not finished text.
  const item = (title: string, action: () => unknown): ModalMenuItem => ({
    title: strings(title),
    onPress() {
      // Closing comes first: the other way round, `hide` could close a modal that the action has
      // just opened.
      app.modal.hide()
      action()
    },
  })
  // Made once, since both menus below have it.
  const statistics = item('common.statistic', () => app.navigateToAdvertisingStatistics(ad.id))
  // Another run is a copy made from the space and the id of the ended advertisement. Without a
  // space the row closes the menu and does nothing more.
  if (ad.archived)
    return [
      statistics,
      item(
        'profile.pages.advertising_menu.system_modal.resume',
        () => ad.space && app.onCopyAdvertising(ad.space, ad.id),
      ),
    ]
  // The last row is spread from `item` to add `warning`, which the helper does not set.
  return [
    item('advertising.view', () => app.viewOwnAdvertising(ad)),
    statistics,
    { ...item('common.end', () => app.askToEndAdvertising(ad)), warning: true },
  ]
}

/** One of the user's advertisements. */
export const AdvertisingItem = observer(({ item }: { item: AdvertisingNew }) => (
  <View style={[styles.card, leaving(`advertisement ${item.id}`)]}>
    <AdvertisingPicture address={item.thumbnailUrl} style={styles.picture} />
    <View style={styles.title}>
      <AppText
        numberOfLines={1}
        size={16}
        weight="700"
        lineHeight={22}
        color={Theme.mainDark}
        style={styles.name}
      >
        {item.name || item.description}
      </AppText>
      <Touchable
        aria-label={iconLabel('ellipsis')}
        onPress={() => appProvider.application.showMenuModal(() => menuOf(item))}
        style={styles.menu}
      >
        <Icon name="ellipsis" size={aligned(18)} color={Theme.mainDark} />
      </Touchable>
    </View>
    <AppText numberOfLines={1} lineHeight={20} color={Theme.textDarkBlueH900} style={styles.text}>
      {item.spaceNameText}
    </AppText>
    <AppText size={13} lineHeight={18} color={Theme.darkGrayIconColor} style={styles.text}>
      {item.blocked || !item.created
        ? item.statusText
        : withValue(strings('advertising.status.active'), dateToString(item.created))}
    </AppText>
    <AdvertisingStats item={item} />
  </View>
))

/**
 * Declared below the component that uses it. This works because the component's body runs on
 * rendering, when the whole module has been evaluated.
 */
const { aligned } = Theme

/**
 * The card sets no `overflow`, so the picture repeats the card's radius at its top corners to
 * follow the outline.
 */
const styles = StyleSheet.create({
  card: {
    borderRadius: Theme.space16,
    backgroundColor: Theme.bgColor,
    boxShadow: `0 ${aligned(4)}px ${aligned(14)}px ${withOpacity(Theme.tintColor, 0.1)}`,
  },
  picture: {
    height: aligned(163),
    borderTopStartRadius: Theme.space16,
    borderTopEndRadius: Theme.space16,
  },
  title: { flexDirection: 'row', alignItems: 'center', marginStart: Theme.space16 },
  name: { flex: 1 },
  menu: { width: aligned(44), height: aligned(44), alignItems: 'center', justifyContent: 'center' },
  text: { marginHorizontal: Theme.space16 },
})
