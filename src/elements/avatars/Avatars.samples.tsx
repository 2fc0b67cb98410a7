/*
 * Sets out the avatars by size, shape, availability and placeholder colour. `AvatarBlock` is shown
 * with a good, a missing and a broken picture, and the two placeholders are drawn both directly
 * and through its `renderDummy`. Sizes and colours are read from the shared tables, so new entries
 * there appear here by themselves.
 */
import { SampleRow, SampleSheet } from '../../dev/SampleSheet'
import type { Samples } from '../../dev/samples'
import { avatarDummyColors } from '../../utils/avatarDummies'
import { AvatarSize, type AvatarSizeKey } from '../../utils/avatarSizes'
import { AvatarBlock } from './AvatarBlock'
import { AvatarDummy } from './AvatarDummy'
import { SpaceAvatarDummy } from './SpaceAvatarDummy'

/**
 * `Object.keys` is typed as plain strings, hence the cast. The order in `AvatarSize` is the order
 * on the sheet.
 */
const sizes = Object.keys(AvatarSize) as AvatarSizeKey[]
/**
 * The indexes of the colour list, so three colours would give 0, 1 and 2, each of them a valid
 * `variant`.
 */
const variants = [...avatarDummyColors.keys()]
/**
 * The drawing travels inside the address, so it needs no network. It must be encoded: a bare `#`
 * from a colour would begin the fragment and cut the drawing short.
 */
const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="90" height="90"><rect width="90" height="90" fill="#FFD0A8"/><circle cx="45" cy="36" r="16" fill="#7A4A2B"/><circle cx="45" cy="90" r="34" fill="#4F34F3"/></svg>',
)}`
/**
 * Holds just the two fields that `SpaceAvatarDummy` reads; `isSelfEmployed: false` gives the logo
 * glyph.
 */
const community = { avatarDummyVariant: 4, isSelfEmployed: false }

export const samples: Samples = {
  Avatars: {
    // The first blocked sample is deleted as well, to show which mark wins. In the colour row odd
    // variants take the logo and even ones the person, so both shapes occur; the size reaches
    // `AvatarDummy` from `AvatarBlock`. The two lists of placeholders may repeat each other's
    // keys, since React compares keys within one array.
    full: () => (
      <SampleSheet>
        <SampleRow name="Pictures in every size">
          {sizes.map(size => (
            <AvatarBlock key={size} size={size} image={picture} />
          ))}
        </SampleRow>
        <SampleRow name="Squared, of its own size, without a picture, broken">
          <AvatarBlock image={picture} size="medium" onPress={() => {}} label="Anna Lund" />
          <AvatarBlock image={picture} size="medium" squared />
          <AvatarBlock image={picture} customSize={{ width: 36, height: 36 }} squared />
          <AvatarBlock size="medium" />
          <AvatarBlock image="data:image/png,broken" size="medium" />
          <AvatarBlock image="data:image/png,broken" size="medium" squared />
        </SampleRow>
        <SampleRow name="Blocked person and place, deleted">
          <AvatarBlock isBlocked isDeleted size="medium" />
          <AvatarBlock isBlocked squared size="medium" />
          <AvatarBlock isDeleted size="medium" />
          <AvatarBlock isDeleted size="huge" squared />
        </SampleRow>
        <SampleRow name="Placeholders in every size">
          {sizes.map(size => (
            <AvatarDummy key={size} size={size} icon="user" />
          ))}
          {sizes.map(size => (
            <SpaceAvatarDummy key={size} size={size} space={community} />
          ))}
        </SampleRow>
        <SampleRow name="Placeholders in every colour">
          {variants.map(variant => (
            <AvatarBlock
              key={variant}
              size="medium"
              renderDummy={size => (
                <AvatarDummy size={size} icon={variant % 2 ? 'borvanite_logo' : 'user'} variant={variant} />
              )}
            />
          ))}
        </SampleRow>
      </SampleSheet>
    ),
  },
}
