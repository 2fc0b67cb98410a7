/*
 * Checks which modals stay open as others are shown, hidden or answered late, and who gets a back
 * press. Each test starts with a new controller, so ids count from entry1 and tell which modal is
 * left.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { onBackPress, pressBack } from '../../platform/backButton/index.web'
import { ModalController } from './ModalController'

const nothing = () => null
let modal: ModalController
const ids = () => modal.entries.map(({ id }) => id)

beforeEach(() => {
  // Back presses reach listeners outside the controller, so the earlier one must stop listening
  // before the next test.
  modal?.dispose()
  modal = new ModalController()
})

test('a new modal takes the place of the open one, whose onHide runs once', () => {
  const onHide = vi.fn()
  const first = modal.show(nothing, { onHide })
  modal.show(nothing)
  modal.hide(first.id)
  first.hide(() => {})
  // The second show() has already hidden entry1 and taken its onHide, so neither of the later
  // calls finds anything to run.
  expect(ids()).toEqual(['entry2'])
  expect(onHide).toHaveBeenCalledTimes(1)
})

test('numbers go on for good, and one can be hidden alone', () => {
  modal.show(nothing)
  modal.hide()
  modal.show(nothing, { multipleMode: true })
  modal.show(nothing)
  expect(ids()).toEqual(['entry2', 'entry3'])
  modal.hide('entry3')
  expect(ids()).toEqual(['entry2'])
  modal.hide()
  expect(modal.canHideLastEntry).toBe(false)
})

test('onHide may open the next modal, which stays', () => {
  modal.show(nothing, { onHide: () => modal.show(nothing) })
  modal.hide()
  // entry1 is removed before its onHide runs, and the entries to hide were listed before that, so
  // entry2 is not among them.
  expect(ids()).toEqual(['entry2'])
})

test('a late answer hides only the modal that asked', () => {
  modal.show(nothing)
  const close = modal.closerOfCurrent()
  modal.show(nothing)
  close()
  expect(ids()).toEqual(['entry2'])
  modal.closerOfCurrent()()
  expect(ids()).toEqual([])
  // Taken while nothing is open, it has no entry to hide and must leave entry3 alone.
  const closeNothing = modal.closerOfCurrent()
  modal.show(nothing)
  closeNothing()
  expect(ids()).toEqual(['entry3'])
})

describe('back press', () => {
  const screen = vi.fn(() => true)

  test('hides one modal after the other before a screen sees it', () => {
    const stop = onBackPress(screen)
    modal.show(nothing, { multipleMode: true })
    modal.show(nothing)
    pressBack()
    expect(ids()).toEqual(['entry1'])
    pressBack()
    expect([ids(), screen.mock.calls.length]).toEqual([[], 0])
    pressBack()
    expect(screen).toHaveBeenCalledTimes(1)
    stop()
  })

  test('a modal that subscribes itself is asked first', () => {
    modal.show(nothing)
    // Subscribed after the controller, this listener is asked first, and its true keeps the press
    // from going further.
    const stop = onBackPress(() => true)
    pressBack()
    expect(ids()).toHaveLength(1)
    stop()
    pressBack()
    expect(ids()).toHaveLength(0)
  })
})
