import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { covered } from '../../elements/covered'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import { RestingAvatar } from './PageBar'
import { ProfileOrSpaceCard } from './ProfileOrSpaceCard'

/** By then the pictures of the same card in the list are drawn. */
const HANDOVER = 400

interface FirstCardProps {
  page: SpacePage
  /** How far the page is scrolled. */
  offset: SharedValue<number>
}

/**
 * The card of a page by itself. It is there much sooner than a list can be, lies over that until its pictures have
 * come, and never scrolls.
 */
export const FirstCard = ({ page, offset }: FirstCardProps) => {
  const [isNeeded, setNeeded] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setNeeded(false), HANDOVER)
    return () => clearTimeout(timer)
  }, [])
  const visibility = useAnimatedStyle(() => ({ opacity: offset.value > 0 ? 0 : 1 }))
  if (!isNeeded) return null
  return (
    <Animated.View {...covered(true)} pointerEvents="none" style={[styles.card, visibility]}>
      <ProfileOrSpaceCard page={page} />
      <RestingAvatar page={page} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({ card: { position: 'absolute', top: 0, start: 0, end: 0 } })
