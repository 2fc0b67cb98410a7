/*
 * Feeds a space's picture to `AvatarBlock`, along with a `SpaceAvatarDummy` to draw when there is
 * none. A given `squared` overrides the default but shapes only the picture, as the placeholder
 * takes its shape from the space.
 */
import { observer } from 'mobx-react-lite'
import type { Space } from '../../models/spaces/Space'
import type { AvatarSizeKey } from '../../utils/avatarSizes'
import { AvatarBlock } from './AvatarBlock'
import { SpaceAvatarDummy } from './SpaceAvatarDummy'

interface SpaceAvatarProps {
  space: Space
  size: AvatarSizeKey
  squared?: boolean
}

/** The picture of a space, or its placeholder. People are round. */
export const SpaceAvatar = observer(({ space, size, squared = !space.isSelfEmployed }: SpaceAvatarProps) => (
  <AvatarBlock
    image={space.avatar}
    size={size}
    squared={squared}
    renderDummy={shown => <SpaceAvatarDummy space={space} size={shown} />}
  />
))
