/*
 * Names the font files that the web loader registers, by face and by kind of letters. The loader
 * walks each face's entries in the order written here and adds one font face for each, limited to
 * the unicode range of its letters. That makes the order matter: latin stands last and so wins
 * where ranges overlap. Each path is written out in full because a bundler finds files by the
 * literal text in require, and could not follow a path put together from face and letters. Letters
 * that no file covers are drawn in another font of the browser.
 */
import type { Face } from './families'

/**
 * The loader also uses these names as keys into Inter's unicode.json, for Ubuntu's files too, so
 * they must be spelled as they are there. A face may lack some, which is why the record below is
 * partial: inter400 has all six, ubuntu400 five, without vietnamese. At start the loader waits
 * just for the kinds that the language needs, for Turkish latin and latin-ext.
 */
export type Letters = 'vietnamese' | 'greek' | 'cyrillic-ext' | 'cyrillic' | 'latin-ext' | 'latin'

/** The faces in small files, one for each kind of letters. Where two have a letter, the browser takes the later one. */
export const webFiles: Record<Face, Partial<Record<Letters, string>>> = {
  inter400: {
    vietnamese: require('@fontsource/inter/files/inter-vietnamese-400-normal.woff2'),
    greek: require('@fontsource/inter/files/inter-greek-400-normal.woff2'),
    'cyrillic-ext': require('@fontsource/inter/files/inter-cyrillic-ext-400-normal.woff2'),
    cyrillic: require('@fontsource/inter/files/inter-cyrillic-400-normal.woff2'),
    'latin-ext': require('@fontsource/inter/files/inter-latin-ext-400-normal.woff2'),
    latin: require('@fontsource/inter/files/inter-latin-400-normal.woff2'),
  },
  inter500: {
    vietnamese: require('@fontsource/inter/files/inter-vietnamese-500-normal.woff2'),
    greek: require('@fontsource/inter/files/inter-greek-500-normal.woff2'),
    'cyrillic-ext': require('@fontsource/inter/files/inter-cyrillic-ext-500-normal.woff2'),
    cyrillic: require('@fontsource/inter/files/inter-cyrillic-500-normal.woff2'),
    'latin-ext': require('@fontsource/inter/files/inter-latin-ext-500-normal.woff2'),
    latin: require('@fontsource/inter/files/inter-latin-500-normal.woff2'),
  },
  inter600: {
    vietnamese: require('@fontsource/inter/files/inter-vietnamese-600-normal.woff2'),
    greek: require('@fontsource/inter/files/inter-greek-600-normal.woff2'),
    'cyrillic-ext': require('@fontsource/inter/files/inter-cyrillic-ext-600-normal.woff2'),
    cyrillic: require('@fontsource/inter/files/inter-cyrillic-600-normal.woff2'),
    'latin-ext': require('@fontsource/inter/files/inter-latin-ext-600-normal.woff2'),
    latin: require('@fontsource/inter/files/inter-latin-600-normal.woff2'),
  },
  inter700: {
    vietnamese: require('@fontsource/inter/files/inter-vietnamese-700-normal.woff2'),
    greek: require('@fontsource/inter/files/inter-greek-700-normal.woff2'),
    'cyrillic-ext': require('@fontsource/inter/files/inter-cyrillic-ext-700-normal.woff2'),
    cyrillic: require('@fontsource/inter/files/inter-cyrillic-700-normal.woff2'),
    'latin-ext': require('@fontsource/inter/files/inter-latin-ext-700-normal.woff2'),
    latin: require('@fontsource/inter/files/inter-latin-700-normal.woff2'),
  },
  ubuntu400: {
    greek: require('@fontsource/ubuntu/files/ubuntu-greek-400-normal.woff2'),
    'cyrillic-ext': require('@fontsource/ubuntu/files/ubuntu-cyrillic-ext-400-normal.woff2'),
    cyrillic: require('@fontsource/ubuntu/files/ubuntu-cyrillic-400-normal.woff2'),
    'latin-ext': require('@fontsource/ubuntu/files/ubuntu-latin-ext-400-normal.woff2'),
    latin: require('@fontsource/ubuntu/files/ubuntu-latin-400-normal.woff2'),
  },
  ubuntu500: {
    greek: require('@fontsource/ubuntu/files/ubuntu-greek-500-normal.woff2'),
    'cyrillic-ext': require('@fontsource/ubuntu/files/ubuntu-cyrillic-ext-500-normal.woff2'),
    cyrillic: require('@fontsource/ubuntu/files/ubuntu-cyrillic-500-normal.woff2'),
    'latin-ext': require('@fontsource/ubuntu/files/ubuntu-latin-ext-500-normal.woff2'),
    latin: require('@fontsource/ubuntu/files/ubuntu-latin-500-normal.woff2'),
  },
  ubuntu700: {
    greek: require('@fontsource/ubuntu/files/ubuntu-greek-700-normal.woff2'),
    'cyrillic-ext': require('@fontsource/ubuntu/files/ubuntu-cyrillic-ext-700-normal.woff2'),
    cyrillic: require('@fontsource/ubuntu/files/ubuntu-cyrillic-700-normal.woff2'),
    'latin-ext': require('@fontsource/ubuntu/files/ubuntu-latin-ext-700-normal.woff2'),
    latin: require('@fontsource/ubuntu/files/ubuntu-latin-700-normal.woff2'),
  },
}
