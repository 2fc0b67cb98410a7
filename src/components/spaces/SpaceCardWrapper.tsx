import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import type { Space } from '../../models/spaces/Space'
import { Theme, withOpacity } from '../../utils/theme'
import { FastImageWithIndicator } from '../FastImageWithIndicator'
import { GradientOverlay } from '../GradientOverlay'
import { Icon } from '../Icon'

const { aligned } = Theme

export const CARD_WIDTH = aligned(300)

/** The notch in which the name hangs is a glyph, and so high. */
const NOTCH = aligned(45)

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
          <View style={[styles.notch, { bottom: aligned(notch) }]}>
            <Icon name="card_panel_2" size={GLYPH} color={Theme.bgColor} style={styles.glyph} />
          </View>
          <View style={[styles.white, { height: aligned(white) }]} />
        </View>
        {children}
      </View>
    )
  },
)

/** The glyph lies in the middle of its line. It is a little wider than the card, so that no edge shows through. */
const GLYPH = aligned(1024 * 1.01)

const styles = StyleSheet.create({
  card: {
    width: CARD_WIDTH,
    borderRadius: aligned(15),
    backgroundColor: Theme.lightVioletColor,
    boxShadow: `0 ${aligned(4)}px ${aligned(14)}px ${withOpacity(Theme.tintColor, 0.14)}`,
  },
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', borderRadius: aligned(15) },
  notch: { position: 'absolute', start: 0, end: 0, height: NOTCH, overflow: 'hidden' },
  glyph: {
    position: 'absolute',
    start: aligned(-1.5),
    top: (NOTCH - GLYPH) / 2,
    lineHeight: GLYPH,
    includeFontPadding: false,
  },
  white: { position: 'absolute', start: 0, end: 0, bottom: 0, backgroundColor: Theme.bgColor },
})
