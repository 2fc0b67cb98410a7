/*
 * Checks the comparison of form values in both directions, and that MobX still notices when an
 * empty value is filled.
 */
import { autorun, observable, runInAction } from 'mobx'
import { expect, test } from 'vitest'
import { isEqual } from './isEqual'

test.each([
  [undefined, '', true],
  [[], null, true],
  [[], [], true],
  [[1, 2], observable([2, 1]), true],
  [[1, 2], [1, 3], false],
  [[1, 1], [1, 2], false],
  [[1], [1, 1], false],
  [['a'], 'a', false],
  [5, '5', false],
  [0, undefined, false],
  [false, '', false],
  [new Blob(['picture']), undefined, false],
])('%j and %j: %s', (a, b, equal) => {
  // The order matters inside: all of [1, 1] is found in [1, 2], and only the look back from the
  // second list finds the 2 missing.
  expect([isEqual(a, b), isEqual(b, a)]).toEqual([equal, equal])
})

test.each([
  ['list', observable<string>([]), (list: string[]) => list.push('a')],
  ['record', observable<{ a?: string }>({}), (record: { a?: string }) => (record.a = 'a')],
])('whoever watches an empty %s hears of the first thing in it', (_, value, fill) => {
  const heard: boolean[] = []
  // `autorun` runs once at once, which gives the first `true`. It runs again only if the
  // comparison has read something observable that the filling changes.
  const stop = autorun(() => heard.push(isEqual(value, [])))
  runInAction(() => fill(value as string[] & { a?: string }))
  stop()
  expect(heard).toEqual([true, false])
})
