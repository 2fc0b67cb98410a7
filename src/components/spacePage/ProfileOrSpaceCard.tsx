/*
 * Draws the card that scrolls under the bar: a head with name and alias, on a cover or a plain
 * ground, and a body with labels, status, counters and buttons. The head leaves free the height of
 * the avatar, which `PageBar` draws, and takes both that measure and the choice of look from
 * there, so that the two agree. The card observes the page and its space, so parts come and go as
 * their flags change.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appProvider } from '../../core/appProvider'
import { AppText, textScale } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { Decoration } from '../../elements/Decoration'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { GradientOverlay } from '../../elements/GradientOverlay'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import { seemsFollowed } from '../../models/spacePage/spacePageRules'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { openWebsite } from '../../utils/links'
import { Theme } from '../../utils/theme'
import { NftLinkBlock } from '../map/NftLinkBlock'
import { SpaceOrProfileStatsView } from '../spaces/SpaceOrProfileStatsView'
import { avatarBottom, hasCoverLook } from './PageBar'
import { SpacePageLabels } from './SpacePageLabels'
import { StatusRow } from './StatusRow'

/** The upper part of a page: who or what it is about. The top bar with the avatar lies over it. */
export const ProfileOrSpaceCard = observer(({ page }: { page: SpacePage }) => {
  const { space, variant } = page
  // The head starts its texts below the status bar and the avatar. In units of `aligned` that is
  // 92 + 44 + 4 = 140 with a cover and 50 + 44 + 4 = 98 without, on top of the safe area.
  const { top } = useSafeAreaInsets()
  // A `cover` can be set and still not be shown: a self-employed space keeps the plain look.
  const { name, alias, cover } = space
  // Such a page loses the contents of its body, but the body itself stays with its padding.
  const isGone = variant === 'banned' || variant === 'deleted'
  const hasCover = hasCoverLook(space)
  const [nameColor, aliasColor] = hasCover
    ? [Theme.bgColor, Theme.bgColor]
    : [Theme.mainDark, Theme.darkGreyColor]
  // The name gets two lines at the normal text size; at a scale of 1.3 the limit is the ceiling of
  // 2.6, so three.
  return (
    <View>
      <View style={[styles.head, { paddingTop: top + avatarBottom(space) }]}>
        <View aria-hidden pointerEvents="none" style={StyleSheet.absoluteFill}>
          {hasCover && <Cover uri={cover} />}
          <Decoration source={ImageAssets.card_panel} contentFit="fill" style={styles.notch} />
        </View>
        {!!name && (
          <AppText
            role="heading"
            // Larger texts show as much of it.
            numberOfLines={Math.ceil(2 * textScale())}
            size={18}
            weight="700"
            lineHeight={22}
            color={nameColor}
            style={styles.text}
          >
            {name}
          </AppText>
        )}
        {!!alias && (
          <AppText numberOfLines={1} size={13} lineHeight={18} color={aliasColor} style={styles.text}>
            {`@${alias}`}
          </AppText>
        )}
      </View>
      <View style={styles.body}>{!isGone && space.id !== '' && <About page={page} />}</View>
    </View>
  )
})

/** White texts stay readable on every picture. */
const Cover = ({ uri }: { uri: string }) => (
  <>
    <FastImageWithIndicator source={{ uri }} style={StyleSheet.absoluteFill} />
    <GradientOverlay appearance="coverColors" locations={[0, 0.35, 0.7, 1]} style={StyleSheet.absoluteFill} />
  </>
)

const About = observer(({ page: { space, isRead, refusal } }: { page: SpacePage }) => {
  // `addSpaceToFavorites` serves for adding and for taking back; the icon and the text alone tell
  // the two apart.
  const { onCreateAdvertising, addSpaceToFavorites } = appProvider.application
  const { isSelfEmployed, isOwnSpace, hasAdminRules, hasNft } = space
  // Until the page is read the star goes by the space's own flag, afterwards by `seemsFollowed`.
  // The button is disabled until then, so an early star can be seen but not pressed.
  const isFollowed = isRead ? seemsFollowed(space) : space.isFollowed
  // The counters are hidden just when the space is incomplete and the page was refused. An
  // incomplete space without a refusal shows them already.
  return (
    <>
      <SpacePageLabels space={space} />
      <StatusRow space={space} />
      {/* Lists do not know them all. */}
      {(space.isWhole || refusal === undefined) && (
        <View style={!isSelfEmployed && styles.counters}>
          <SpaceOrProfileStatsView space={space} />
        </View>
      )}
      {hasAdminRules && (
        <ButtonOutlined
          icon="promote"
          text={strings('common.advertising.add')}
          onPress={() => onCreateAdvertising(space)}
          style={styles.button}
        />
      )}
      {isSelfEmployed && !isOwnSpace && (
        <ButtonOutlined
          disabled={!isRead}
          icon={isFollowed ? 'star' : 'starOutlined'}
          text={strings(isFollowed ? 'common.favorites.delete' : 'common.favorites.add')}
          loading={space.followedByViewer?.isChanging}
          onPress={addSpaceToFavorites}
          style={styles.button}
        />
      )}
      {hasNft && <NftLinkBlock onPress={() => openWebsite(space.websiteFromContactsOrSpace)} />}
    </>
  )
})

const { aligned } = Theme

/**
 * The `notch` covers the lowest 45 units of the head and lies behind the texts, being drawn before
 * them. `counters` is left off for profiles, where the style is `false` and so ignored.
 */
const styles = StyleSheet.create({
  head: {
    alignItems: 'center',
    paddingBottom: Theme.space8,
    backgroundColor: Theme.lightBlueBgColor,
  },
  notch: { position: 'absolute', start: 0, end: 0, bottom: 0, height: aligned(45) },
  text: { maxWidth: aligned(230), textAlign: 'center' },
  body: {
    paddingHorizontal: Theme.screenWidthPadding,
    paddingTop: Theme.space12,
    paddingBottom: Theme.space12,
    gap: Theme.space10,
    backgroundColor: Theme.bgColor,
  },
  counters: {
    paddingTop: aligned(3),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Theme.borderGreyColor,
  },
  button: { height: aligned(36), borderRadius: aligned(18) },
})
