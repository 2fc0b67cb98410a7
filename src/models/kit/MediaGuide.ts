import type { GlyphName } from '../../utils/glyphs'

/** What a guide to attachments says in place of its usual texts. */
export interface MediaGuide {
  title?: string
  textButton?: string
}

/** A row with a check mark, or with a glyph of its own. */
export type MediaGuideItem = string | { icon: GlyphName; title: string }
