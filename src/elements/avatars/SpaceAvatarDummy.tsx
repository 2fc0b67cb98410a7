/*
 * Turns a space into the glyph and colours of an `AvatarDummy`. Without a space or a variant it
 * draws nothing; the check is for undefined, so variant 0 still counts.
 */
import { observer } from 'mobx-react-lite'
import type { AvatarSizeKey } from '../../utils/avatarSizes'
import { AvatarDummy } from './AvatarDummy'

interface SpaceAvatarDummyProps {
  space?: { avatarDummyVariant?: number; isSelfEmployed: boolean }
  size: AvatarSizeKey
}

export const SpaceAvatarDummy = observer(({ space, size }: SpaceAvatarDummyProps) =>
  space?.avatarDummyVariant !== undefined ? (
    <AvatarDummy
      size={size}
      icon={space.isSelfEmployed ? 'user' : 'borvanite_logo'}
      variant={space.avatarDummyVariant}
    />
  ) : null,
)
