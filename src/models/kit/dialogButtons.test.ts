/*
 * Checks which buttons a confirmation gets, in which order, and which of them close it. A real
 * ModalController stands behind them, so closing shows in its entries.
 */
import { expect, test, vi } from 'vitest'
import type { ConfirmModalConfig } from './ConfirmModalConfig'
import { dialogButtons } from './dialogButtons'
import { ModalController } from './ModalController'

const open = (config: Partial<ConfirmModalConfig>) => {
  const modal = new ModalController()
  const dialog = modal.show(() => null, { type: 'dialog' })
  // The test's own settings come last and so replace the defaults.
  const whole = { title: '', text: '', confirmText: 'Confirm', onConfirm: vi.fn(), ...config }
  return { modal, dialog, buttons: dialogButtons(modal, whole, dialog) }
}

test('the dialog is gone before its answer runs, and answers once', () => {
  // The answer opens a modal itself. One entry left at the end means that the dialog went and the
  // new one stayed.
  const onConfirm = vi.fn(() => void modal.show(() => null))
  const { modal, dialog, buttons } = open({ onConfirm })
  const confirm = buttons.at(-1)
  confirm?.action()
  confirm?.action()
  expect(onConfirm).toHaveBeenCalledTimes(1)
  expect([modal.isShown(dialog), modal.entries.length]).toEqual([false, 1])
})

test('further buttons stand between Cancel and the confirming one, and leave the dialog open', () => {
  const further = ['A', 'B'].map(text => ({ text, action: vi.fn() }))
  const { modal, dialog, buttons } = open({ buttons: further })
  expect(buttons.map(({ text }) => text)).toEqual(['Cancel', 'A', 'B', 'Confirm'])
  // Without Cancel, A, B and Confirm remain.
  expect(open({ buttons: further, confirmOnly: true }).buttons).toHaveLength(3)
  buttons[1]?.action()
  expect(further[0]?.action).toHaveBeenCalledTimes(1)
  expect(modal.isShown(dialog)).toBe(true)
})
