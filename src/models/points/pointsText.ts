import { strings } from '../../translations'
import { Pluralize } from '../../translations/pluralize'
import { formatPoints } from '../../utils/format'

/** The noun that goes with a number of points. */
export const pointsNoun = (count: number): string =>
  strings(Pluralize(count, 'advertising.point.one', 'advertising.point.many', 'advertising.point.other'))

/** A number of points in words: "1 250 points". */
export const pointsText = (count: number): string => `${formatPoints(count)} ${pointsNoun(count)}`
