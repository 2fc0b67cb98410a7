/*
 * Checks that an `EntityList` tells its observers of every kind of change listed here, and that a
 * removal outlasts the answers to older questions. An autorun stands for the screen in the first
 * test; `asOf` dates the answers in the second.
 */
import { autorun } from 'mobx'
import { expect, test } from 'vitest'
import { asOf, thisMoment } from '../core/lateAnswers'
import { EntityList } from './EntityList'

class Name {
  id = ''
  text = ''
  setFromApi(record: { id: string; text?: string }): void {
    Object.assign(this, record)
  }
}

const nameOf = (id: string, text: string): Name => Object.assign(new Name(), { id, text })

test('whoever shows a list sees each change of it', () => {
  const list = new EntityList(
    () => new Name(),
    [
      { id: 'a', text: 'Anna' },
      { id: 'b', text: 'Ben' },
    ],
  )
  let shown = ''
  autorun(() => {
    shown = list.list.map(({ text }) => text).join()
  })
  // One list goes through these in turn, so each text builds on the one before. Putting Bea in
  // Ben's place leaves the ids equal, yet the text has to change.
  const changes: [() => unknown, string][] = [
    [() => list.addFromApi({ id: 'c', text: 'Carl' }), 'Anna,Ben,Carl'],
    [() => list.put(nameOf('b', 'Bea')), 'Anna,Bea,Carl'],
    [() => list.put(nameOf('d', 'Dora')), 'Anna,Bea,Carl,Dora'],
    [() => list.removeById('b'), 'Anna,Carl,Dora'],
    [() => list.syncFromApi([list.get('a') ?? nameOf('a', 'Anna'), nameOf('e', 'Emma')]), 'Anna,Emma'],
    [() => list.clear(), ''],
  ]
  for (const [change, expected] of changes) {
    change()
    expect(shown).toBe(expected)
  }
})

test('what was taken away does not come back with an answer that was asked for before', () => {
  const records = [{ id: 'a' }, { id: 'b' }]
  const list = new EntityList(() => new Name(), records)
  const before = thisMoment()
  list.removeById('a')
  for (const take of [list.syncFromApi, list.addAllFromApi]) {
    // Neither method is bound to its list, hence `call`.
    asOf(before, () => take.call(list, records))
    expect(list.ids).toEqual(['b'])
  }
  // Asked for after the removal, the same records bring `a` back, in front as they have it.
  asOf(thisMoment(), () => list.syncFromApi(records))
  expect(list.ids).toEqual(['a', 'b'])
})
