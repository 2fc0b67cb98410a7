/*
 * Draws a chat avatar at a fixed 40 by 40, scaled once at load, so renders share one size object.
 */
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { Theme } from '../../utils/theme'

const SIZE = 40
const customSize = { width: Theme.aligned(SIZE), height: Theme.aligned(SIZE) }

interface Props {
  image?: string
  name?: string
  onPress?: () => unknown
}

export const ChatAvatar = ({ image, name, onPress }: Props) => (
  <AvatarBlock image={image} customSize={customSize} label={name} onPress={onPress} />
)
