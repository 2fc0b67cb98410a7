/*
 * Chooses the round picture of a chat by its kind: a brand request gets an orange mark, a deleted
 * space a grey chat sign, and the rest an avatar. The order matters, as a brand request keeps its
 * mark even when isDeleted is set.
 */
import { StyleSheet, View } from 'react-native'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { Icon } from '../../elements/Icon'
import { GetStreamChannelType } from '../../models/chats/chatKinds'
import type { ChatData } from '../../platform/chatService'
import { Theme } from '../../utils/theme'

interface Props {
  type: string
  data?: ChatData
  size: number
  /** The space of the request is no more. */
  isDeleted?: boolean
}

/** What stands for a chat in a list and above its messages: a space, or the mark of a brand. */
export const ChatPicture = ({ type, data, size, isDeleted }: Props) => {
  // Everything follows from this one scaled edge: half of it is the radius, which makes a circle,
  // and also the size of the icon.
  const edge = Theme.aligned(size)
  const box = { width: edge, height: edge, borderRadius: edge / 2 }
  if (type === GetStreamChannelType.BrandRequest)
    return (
      <View style={[box, styles.clipped]}>
        <GradientOverlay appearance="dualColorsOrange" style={[box, styles.middle]}>
          <Icon name="mark" size={edge / 2} color={Theme.bgColor} />
        </GradientOverlay>
      </View>
    )
  if (isDeleted)
    return (
      <View style={[box, styles.middle, styles.deleted]}>
        <Icon name="chat" size={edge / 2} color={Theme.blueH600Color} />
      </View>
    )
  // A membership chat has its own image; any other type that gets this far shows the space's
  // cover.
  const image = type === GetStreamChannelType.Membership ? data?.image : data?.space_cover
  return <AvatarBlock image={image} customSize={{ width: edge, height: edge }} />
}

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  deleted: { backgroundColor: Theme.bgColorLightGray },
})
