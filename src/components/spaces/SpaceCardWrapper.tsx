/*
 * Lays the ground of a card and puts the children on top of it. The ground is a stack: an optional
 * cover with a gradient, a panel picture that forms the edge, and a white block at the bottom. The
 * look decides all heights, so the children have to fit into a fixed one.
 */
import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { Decoration } from '../../elements/Decoration'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { GradientOverlay } from '../../elements/GradientOverlay'
import type { Space } from '../../models/spaces/Space'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme, withOpacity } from '../../utils/theme'

const { aligned } = Theme

/**
 * SpaceCardsRow builds its slots from this width, so both change together.
 */
export const CARD_WIDTH = aligned(300)

/** In design units: a person's card is lower, and so is its white part. */
const sizes = {
  [SpaceType.SelfEmployed]: { height: 254, white: 90, notch: 85 },
  [SpaceType.Community]: { height: 345, white: 161, notch: 160 },
}

interface SpaceCardWrapperProps {
  space: Space
  type: SpaceType
}

/** The card itself: a picture or a plain colour that goes over into white. */
export const SpaceCardWrapper = observer(
  ({ space, type, children }: PropsWithChildren<SpaceCardWrapperProps>) => {
    // For a community the cover is 345 - 160 = 185 units high and ends where the panel begins, 160
    // above the bottom. The panel rises 45 from there over the cover's lower part. The white block
    // is 161 high and so overlaps the panel by one unit, which leaves no gap between them. A
    // further type would need its own entry in sizes.
    const { height, white, notch } = sizes[type]
    return (
      <View style={[styles.card, { height: aligned(height) }]}>
        <View aria-hidden pointerEvents="none" style={styles.ground}>
          {type === SpaceType.Community && !!space.cover && (
            <View style={{ height: aligned(height - notch) }}>
              <FastImageWithIndicator source={{ uri: space.cover }} style={StyleSheet.absoluteFill} />
              <GradientOverlay
                appearance="coverColors"
                locations={[0, 0.35, 0.7, 1]}
                style={StyleSheet.absoluteFill}
              />
            </View>
          )}
          <Decoration
            source={ImageAssets.card_panel}
            contentFit="fill"
            style={[styles.notch, { bottom: aligned(notch) }]}
          />
          <View style={[styles.white, { height: aligned(white) }]} />
        </View>
        {children}
      </View>
    )
  },
)

/**
 * Clipping sits on the ground and not on the card, so the picture is cut at the rounded corners
 * while the children are not. Both need the same radius.
 */
const styles = StyleSheet.create({
  card: {
    width: CARD_WIDTH,
    borderRadius: aligned(15),
    backgroundColor: Theme.lightVioletColor,
    boxShadow: `0 ${aligned(4)}px ${aligned(14)}px ${withOpacity(Theme.tintColor, 0.14)}`,
  },
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', borderRadius: aligned(15) },
  notch: { position: 'absolute', start: 0, end: 0, height: aligned(45) },
  white: { position: 'absolute', start: 0, end: 0, bottom: 0, backgroundColor: Theme.bgColor },
})
