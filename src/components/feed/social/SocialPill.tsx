/*
 * Draws a tappable pill with an icon and a number, and exports the styles that LikesBlock uses for
 * its own frame and count. It keeps no state and is no observer, so callers read observable counts
 * themselves.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { AppText } from '../../../elements/AppText'
import { Touchable } from '../../../elements/Touchable'
import { Theme } from '../../../utils/theme'

interface SocialPillProps {
  glyph: ReactNode
  count: number
  /** What is counted, for a screen reader. */
  label: string
  onPress: () => unknown
}

/** How often people have done something with a post. */
export const SocialPill = ({ glyph, count, label, onPress }: SocialPillProps) => (
  <Touchable aria-label={`${label.trim()} ${count}`} onPress={onPress} style={socialStyles.pill}>
    {glyph}
    <AppText style={socialStyles.count}>{count}</AppText>
  </Touchable>
)

const { aligned } = Theme

/**
 * Shared with LikesBlock, so a change shows there too. The radius is half the height, 15 of 30,
 * which makes the ends fully round.
 */
export const socialStyles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: aligned(30),
    minWidth: aligned(80),
    borderRadius: aligned(15),
    backgroundColor: Theme.bgColorLightGray,
  },
  count: { marginStart: aligned(6) },
})
