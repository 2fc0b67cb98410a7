import { autorun, observable } from 'mobx'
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
  expect([isEqual(a, b), isEqual(b, a)]).toEqual([equal, equal])
})

test('whoever observes an empty list hears of its first value', () => {
  const list = observable.array<number>()
  const seen: boolean[] = []
  const stop = autorun(() => seen.push(isEqual(list, [])))
  list.push(1)
  stop()
  expect(seen).toEqual([true, false])
})
