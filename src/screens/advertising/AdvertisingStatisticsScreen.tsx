/*
 * Shows one advertisement of the user as a card that plays it, followed by a column of figures.
 * The id from the route is looked up in the model's list, and the object found feeds both parts.
 * figuresOf turns it into rows of icon, translation key and finished text, so the screen only lays
 * them out. A new figure therefore needs one more row there and no new markup.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AdvertisingPicture } from '../../components/advertising/AdvertisingPicture'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { TitledScreen } from '../../elements/TitledScreen'
import { Touchable } from '../../elements/Touchable'
import type { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import { pointsText } from '../../models/points/pointsText'
import { strings } from '../../translations'
import { dateToString } from '../../utils/dates'
import { convertMetersToKilometers, formatPoints } from '../../utils/format'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'

interface Props {
  /**
   * Only the id is passed, so the screen shows the object that the list holds now and not one
   * captured when the user navigated here.
   */
  route: { params: { id: string } }
}

/** How one of the user's advertisements is doing. */
export const AdvertisingStatisticsScreen = observer(({ route }: Props) => {
  // The lookup may find nothing. In that case the title stands alone and neither the card nor the
  // figures are built, which is why both sit behind the same check.
  const ad = appProvider.application.model.myAdsList.get(route.params.id)
  return (
    <TitledScreen title={strings('common.statistic')}>
      {ad && (
        <>
          <AdvertisingCard ad={ad} />
          <View style={styles.figures}>
            {figuresOf(ad).map(([icon, title, value]) => (
              <View key={title} style={styles.figure}>
                <View style={styles.icon}>
                  <Icon name={icon} size={Theme.fontSize18} color={Theme.blueGrayIconColor} />
                </View>
                <AppText lineHeight={20} color={Theme.mainDark} style={styles.title}>
                  {strings(title)}
                </AppText>
                <AppText weight="700" lineHeight={20} color={Theme.mainDark} style={styles.value}>
                  {value}
                </AppText>
              </View>
            ))}
          </View>
        </>
      )}
    </TitledScreen>
  )
})

/**
 * The order here is the order on the screen. The second entry is a translation key that also
 * serves as the React key of the row, so it must not occur twice. Values have to be text already,
 * with their unit: the radius is converted, formatted and joined with the kilometre label here.
 * The function is called while the observer renders, so observable fields it reads are followed as
 * well.
 */
const figuresOf = (ad: AdvertisingNew): [icon: GlyphName, title: string, value: string][] => [
  ['status', 'common.status', ad.statusText],
  ['faEye', 'common.views', formatPoints(ad.currentViews)],
  ['time', 'advertising.time', ad.viewedTime],
  [
    'radius',
    'advertising.radius',
    `${formatPoints(convertMetersToKilometers(ad.radius))} ${strings('common.kilometer')}`,
  ],
  ['money', 'advertising.cost.total', pointsText(ad.price)],
]

/** Plays the advertisement. */
const AdvertisingCard = observer(({ ad }: { ad: AdvertisingNew }) => (
  <Touchable onPress={() => appProvider.application.viewOwnAdvertising(ad)} style={styles.card}>
    <AdvertisingPicture address={ad.thumbnailUrl} style={styles.picture} />
    <View style={styles.texts}>
      <AppText numberOfLines={1} size={18} weight="700" lineHeight={24} color={Theme.mainDark}>
        {ad.name || ad.description}
      </AppText>
      <AppText numberOfLines={1} lineHeight={20} color={Theme.textDarkBlueH900}>
        {ad.spaceNameText}
      </AppText>
      <AppText numberOfLines={1} size={13} lineHeight={18} color={Theme.darkGrayIconColor}>
        {dateToString(ad.created)}
      </AppText>
    </View>
    <Icon name="next" size={Theme.fontSize16} color={Theme.grayIconColor} />
  </Touchable>
))

const { aligned } = Theme
/**
 * Holds the colour only. A style that spreads it draws no line until it sets a width: the card
 * sets top and bottom, the figures just the bottom, because the card's lower line already
 * separates the two.
 */
const divider = { borderColor: Theme.borderGreyColor }

/**
 * Every icon sits in a box of the same width, which lines up the titles beside them. The automatic
 * start margin pushes a value to the far end of its row, and a long title shrinks to leave it
 * room.
 */
const styles = StyleSheet.create({
  card: {
    ...divider,
    borderTopWidth: Theme.pt,
    borderBottomWidth: Theme.pt,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingVertical: Theme.space16,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  picture: { width: aligned(60), height: aligned(60), borderRadius: Theme.space8 },
  texts: { flex: 1 },
  figures: {
    ...divider,
    borderBottomWidth: Theme.pt,
    gap: Theme.space22,
    paddingVertical: Theme.space22,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  figure: { flexDirection: 'row', alignItems: 'center', gap: Theme.space12 },
  icon: { width: aligned(20), alignItems: 'center' },
  title: { flexShrink: 1 },
  value: { marginStart: 'auto' },
})
