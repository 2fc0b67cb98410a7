import { expect, test } from 'vitest'
import { Pluralize } from './pluralize'

test.each([
  ['one', [1, 21, 101, 1.7, -1]],
  ['few', [2, 3, 4, 22, 24, 122, -2]],
  ['many', [0, 5, 11, 12, 14, 19, 20, 25, 111, 112, -11, Number.NaN, Number.POSITIVE_INFINITY]],
])('the form "%s" goes with %j', (form, counts) => {
  for (const count of counts) expect(Pluralize(count, 'one', 'few', 'many'), String(count)).toBe(form)
})
