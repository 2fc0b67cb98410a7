import { strings } from '../translations'
import type { GlyphName } from '../utils/glyphs'

const keys: Partial<Record<GlyphName, string>> = {
  back: 'common.return',
  close: 'common.close',
  ellipsis: 'common.more',
  filter: 'common.filters',
  infoRound: 'common.info',
  phone: 'common.call',
  plus: 'my_news.right_btn',
  search: 'common.search',
}

/** What a screen reader says for a control that shows only a glyph. */
export const iconLabel = (icon: GlyphName): string | undefined => {
  const key = keys[icon]
  return key && strings(key)
}
