import type { GlyphName } from '../../utils/glyphs'

/** What earns points, with the keys of the texts. */
export const earningRules: { icon: GlyphName; key: string }[] = [
  { icon: 'heart', key: 'point.like' },
  { icon: 'repost', key: 'points.like' },
]
