/*
 * Runs `clipboardText` in a started application, with a fake clipboard and a menu renderer that
 * only records what it is given.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { startApplication } from '../core/applicationForTests'
import type { Menu, ModalMenuItem } from '../models/kit/ModalMenuItem'
import { clipboardText } from './clipboardText'

afterEach(() => void vi.unstubAllGlobals())

test('copying closes the menu and says what was copied', async () => {
  const writeText = vi.fn(async () => {})
  vi.stubGlobal('navigator', { clipboard: { writeText } })
  const { app, model } = startApplication()
  const drawMenu = vi.fn((_: unknown, _menu: Menu) => () => null)
  app.modalRenderers = { ...app.modalRenderers, menuModalRenderer: drawMenu }
  clipboardText('+100', { title: 'Copy', message: 'Copied' })
  // Opening the menu must not copy yet; that waits for the press on its row.
  expect(writeText).not.toHaveBeenCalled()
  const [copy] = (drawMenu.mock.calls[0]?.[1] ?? []) as ModalMenuItem[]
  copy?.onPress()
  // The message follows the copying, which is asynchronous, so it is waited for.
  await vi.waitFor(() => expect(model.snacksCtrl.message).toBe('Copied'))
  expect([writeText.mock.calls, app.modal.isVisible]).toEqual([[['+100']], false])
})
