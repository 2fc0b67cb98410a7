import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'
import { SpaceAvatar } from './SpaceAvatar'

const { aligned } = Theme

interface AvatarWithHighlightsProps {
  space: Space
  /** Shows the space as a person, whatever it is. */
  isProfile?: boolean
}

/** The large avatar of a space. Its frame parts it from a cover and is not to be seen on a plain card. */
export const AvatarWithHighlights = observer(({ space, isProfile }: AvatarWithHighlightsProps) => {
  const isRound = isProfile || space.isSelfEmployed
  // A page may be open before anything is known of its space.
  if (!space.id) return null
  return (
    <View style={[styles.frame, isRound && styles.round]}>
      <SpaceAvatar space={space} size="huge" squared={!isRound} />
    </View>
  )
})

const styles = StyleSheet.create({
  frame: { padding: aligned(4), borderRadius: aligned(12), backgroundColor: Theme.lightVioletColor },
  round: { borderRadius: aligned(44) },
})
