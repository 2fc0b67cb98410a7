import type { Face } from './families'

export type Letters = 'latin' | 'latin-ext' | 'cyrillic'

/** The faces in small files, one for each kind of letters. */
export const webFiles: Record<Face, Record<Letters, string>> = {
  inter400: {
    latin: require('@fontsource/inter/files/inter-latin-400-normal.woff2'),
    'latin-ext': require('@fontsource/inter/files/inter-latin-ext-400-normal.woff2'),
    cyrillic: require('@fontsource/inter/files/inter-cyrillic-400-normal.woff2'),
  },
  inter500: {
    latin: require('@fontsource/inter/files/inter-latin-500-normal.woff2'),
    'latin-ext': require('@fontsource/inter/files/inter-latin-ext-500-normal.woff2'),
    cyrillic: require('@fontsource/inter/files/inter-cyrillic-500-normal.woff2'),
  },
  inter600: {
    latin: require('@fontsource/inter/files/inter-latin-600-normal.woff2'),
    'latin-ext': require('@fontsource/inter/files/inter-latin-ext-600-normal.woff2'),
    cyrillic: require('@fontsource/inter/files/inter-cyrillic-600-normal.woff2'),
  },
  inter700: {
    latin: require('@fontsource/inter/files/inter-latin-700-normal.woff2'),
    'latin-ext': require('@fontsource/inter/files/inter-latin-ext-700-normal.woff2'),
    cyrillic: require('@fontsource/inter/files/inter-cyrillic-700-normal.woff2'),
  },
  ubuntu400: {
    latin: require('@fontsource/ubuntu/files/ubuntu-latin-400-normal.woff2'),
    'latin-ext': require('@fontsource/ubuntu/files/ubuntu-latin-ext-400-normal.woff2'),
    cyrillic: require('@fontsource/ubuntu/files/ubuntu-cyrillic-400-normal.woff2'),
  },
  ubuntu500: {
    latin: require('@fontsource/ubuntu/files/ubuntu-latin-500-normal.woff2'),
    'latin-ext': require('@fontsource/ubuntu/files/ubuntu-latin-ext-500-normal.woff2'),
    cyrillic: require('@fontsource/ubuntu/files/ubuntu-cyrillic-500-normal.woff2'),
  },
  ubuntu700: {
    latin: require('@fontsource/ubuntu/files/ubuntu-latin-700-normal.woff2'),
    'latin-ext': require('@fontsource/ubuntu/files/ubuntu-latin-ext-700-normal.woff2'),
    cyrillic: require('@fontsource/ubuntu/files/ubuntu-cyrillic-700-normal.woff2'),
  },
}
