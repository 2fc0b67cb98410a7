/** Background and glyph colour of a placeholder avatar, by variant. */
export const avatarDummyColors: readonly { background: string; glyph: string }[] = [
  { background: '#7134F3', glyph: '#FFFFFF' },
  { background: '#8650F8', glyph: '#FFFFFF' },
  { background: '#9C76EF', glyph: '#FFFFFF' },
  { background: '#4F34F3', glyph: '#FFFFFF' },
  { background: '#FF5810', glyph: '#FFFFFF' },
  { background: '#FF814A', glyph: '#FFFFFF' },
  { background: '#FFA077', glyph: '#FFFFFF' },
  { background: '#FF3B10', glyph: '#FFFFFF' },
  { background: '#444245', glyph: '#BDBDBD' },
  { background: '#97949B', glyph: '#444245' },
  { background: '#97949B', glyph: '#BDBDBD' },
  { background: '#E9E9E9', glyph: '#97949B' },
  { background: '#97949B', glyph: '#FFFFFF' },
  { background: '#BDBDBD', glyph: '#FFFFFF' },
  { background: '#444245', glyph: '#FFFFFF' },
  { background: '#444245', glyph: '#26F2B5' },
  { background: '#444245', glyph: '#F1E41C' },
]

const variants = new Map<string, number>()

/** Which of them stands for somebody or some place without a picture: the same one wherever it is shown. */
export const avatarDummyOf = (id: string): number => {
  const variant = variants.get(id) ?? Math.floor(Math.random() * avatarDummyColors.length)
  variants.set(id, variant)
  return variant
}
