/*
 * Shows the unseen advertisements as a carousel with the current card at full size and those
 * beside it smaller. The pager reports a move, the component remembers the card by id and
 * position, and the page is worked out anew from the list on each draw. Pressing a card opens it,
 * and cards that have been viewed drop out of the list.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { Pager, type Tap } from '../../elements/Pager'
import { Touchable } from '../../elements/Touchable'
import { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import type { AdvertisingList } from '../../models/advertising/AdvertisingList'
import type { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** The cards that have their pictures before they come into sight. */
const AHEAD = 3

/** The advertisements around the user that they have not seen yet. */
export const SpacesAdsList = observer(({ list }: { list: AdvertisingList }) => {
  const { setTopListBlockHeight } = appProvider.application.model.spacesScreenCtrl
  const [chosen, choose] = useState({ id: '', at: 0 })
  const { unviewed } = list
  // Has to come after the hook above, which must run on every draw, and before the page is
  // computed, since length - 1 would be -1 here.
  if (unviewed.length === 0) return null
  // The id is tried first, so the chosen card stays in view when one before it leaves. If the
  // chosen card itself leaves, its position counts: with a, b, c, d and b chosen at 1, the row
  // becomes a, c, d and page 1 shows c. Had d been chosen at 3, the smaller of 3 and 2 would give
  // the new last card.
  const found = unviewed.findIndex(({ id }) => id === chosen.id)
  // What was looked at leaves the row, and the next one takes its place.
  const page = found < 0 ? Math.min(chosen.at, unviewed.length - 1) : found
  // The measured height goes to the controller of the screen. Each advertisement keeps its place
  // in the row, but only those near the page are filled: on page 5 these are 2 to 8.
  return (
    <View
      onLayout={({ nativeEvent }) => setTopListBlockHeight(nativeEvent.layout.height)}
      style={styles.block}
    >
      <GradientOverlay appearance="dualColorsBottomPurple" style={styles.shade} />
      <AppText numberOfLines={1} role="heading" size={16} weight="700" style={styles.title}>
        {strings('nearby.offers')}
      </AppText>
      <View style={styles.carousel}>
        <Pager page={page} width={STEP} onChange={at => choose({ id: unviewed[at]?.id ?? '', at })}>
          {tap =>
            unviewed.map((ad, at) => (
              <Animated.View key={ad.id} style={[styles.place, at !== page && styles.aside, gliding]}>
                {Math.abs(at - page) <= AHEAD && <SpacesAdsListItem ad={ad} tap={tap} />}
              </Animated.View>
            ))
          }
        </Pager>
      </View>
    </View>
  )
})

/**
 * The press passes through the pager's tap. The preview controller is made inside the handler, so
 * a new one arises for each press and not for each draw.
 */
const SpacesAdsListItem = observer(({ ad, tap }: { ad: AdvertisingNew; tap: Tap }) => {
  const { navigateToAdsViewScreenNew } = appProvider.application
  const { name, space, thumbnailUrl } = ad
  return (
    <Touchable
      activeOpacity={1}
      aria-label={[name, space?.name].filter(Boolean).join(', ')}
      onPress={tap(() => navigateToAdsViewScreenNew(new AdsPreviewController(ad)))}
    >
      <FastImageWithIndicator
        source={{ uri: thumbnailUrl }}
        indicatorProps={{ color: Theme.tintColor }}
        style={styles.card}
      />
      <AppText numberOfLines={1} size={16} weight="600" color={Theme.bgColor} style={styles.name}>
        {space?.name}
      </AppText>
    </Touchable>
  )
})

/**
 * The components above read these constants when they are drawn, after the whole module has run.
 * Top-level code above this line could not use them.
 */
const { aligned } = Theme

/**
 * With centres 178 apart, a neighbour scaled to 180 × 0.83 = 149.4 leaves a gap of about 13 units
 * beside the full card.
 */
const CARD = { width: aligned(180), height: aligned(260) }
/** From one card to the next: those aside are smaller. */
const STEP = aligned(178)

/**
 * Every card has this transition, so on a change of page one shrinks while the other grows.
 */
const gliding: CSSTransitionProperties = { transitionProperty: ['transform'], transitionDuration: 280 }

/**
 * The carousel is 60 units higher than a picture, which is the room for the name below it.
 */
const styles = StyleSheet.create({
  block: { marginBottom: Theme.space16 },
  shade: { position: 'absolute', bottom: 0, width: '100%', height: '50%' },
  title: { marginVertical: Theme.space12, textAlign: 'center', textTransform: 'uppercase' },
  carousel: { height: CARD.height + aligned(60) },
  place: { alignItems: 'center' },
  aside: { transform: [{ scale: 0.83 }] },
  card: { ...CARD, borderRadius: Theme.space8, backgroundColor: Theme.bgColorLightGray },
  name: { width: CARD.width, marginTop: Theme.space16, textAlign: 'center' },
})
