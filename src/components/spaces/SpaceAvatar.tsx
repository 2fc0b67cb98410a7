import { observer } from 'mobx-react-lite'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { SpaceAvatarDummy } from '../../elements/avatars/SpaceAvatarDummy'
import type { Space } from '../../models/spaces/Space'
import type { AvatarSizeKey } from '../../utils/avatarSizes'

interface SpaceAvatarProps {
  space: Space
  size: AvatarSizeKey
  squared?: boolean
  onPress?: () => unknown
  /** What a screen reader says of an avatar that can be pressed. */
  label?: string
}

/** The picture of a space, or its placeholder. People are round. */
export const SpaceAvatar = observer(
  ({ space, size, squared = !space.isSelfEmployed, ...press }: SpaceAvatarProps) => (
    <AvatarBlock
      image={space.avatar}
      size={size}
      squared={squared}
      renderDummy={shown => <SpaceAvatarDummy space={space} size={shown} />}
      {...press}
    />
  ),
)
