import { observer } from 'mobx-react-lite'
import type { AvatarSizeKey } from '../../utils/avatarSizes'
import { AvatarDummy } from './AvatarDummy'

interface SpaceAvatarDummyProps {
  space?: { avatarDummy: string; avatarDummyVariant?: number | null; isSelfEmployed: boolean } | null
  size: AvatarSizeKey
}

export const SpaceAvatarDummy = observer(({ space, size }: SpaceAvatarDummyProps) =>
  space?.avatarDummy ? (
    <AvatarDummy
      size={size}
      icon={space.isSelfEmployed ? 'user' : 'borvanite_logo'}
      variant={space.avatarDummyVariant}
    />
  ) : null,
)
