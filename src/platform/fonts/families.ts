import { Theme } from '../../utils/theme'

export type Face = 'inter400' | 'inter500' | 'inter600' | 'inter700' | 'ubuntu400' | 'ubuntu500' | 'ubuntu700'

const inter: Face[] = ['inter400', 'inter500', 'inter600', 'inter700']

/** A style may ask any family for a heavier weight, so each holds the faces that it is asked for. */
export const families: Record<string, Face[]> = {
  [Theme.fontFamilyInter]: inter,
  [Theme.fontFamilyRegular]: inter,
  [Theme.fontFamilyButton]: ['ubuntu400', 'ubuntu500', 'ubuntu700'],
  [Theme.fontFamilyMedium]: ['ubuntu500', 'ubuntu700'],
  [Theme.fontFamilyBold]: ['ubuntu700'],
}

export const weightOf = (face: Face): number => Number(face.slice(-3))

export const appicons: string = require('../../../assets/fonts/appicons.ttf')
