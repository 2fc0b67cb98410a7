import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import { dialogButtons } from '../../models/kit/dialogButtons'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { clipboardText } from '../../utils/clipboardText'
import { checkUrlAndOpen } from '../../utils/links'
import { Application } from '../Application'
import { appProvider } from '../appProvider'
import { APP_ADDRESS_WITH_PLATFORM } from '../config'
import { snackOperations } from './snacks'

const opened = vi.hoisted(() =>
  vi.fn(async (address: string) => {
    if (address.includes('refused')) throw new Error('refused')
  }),
)
const copied = vi.hoisted(() => vi.fn(async (_text: string) => {}))
vi.mock('../../platform/links', () => ({ links: { open: opened } }))
vi.mock('../../platform/clipboard', () => ({ copyText: copied }))
vi.mock('../../translations', async original => ({
  ...(await original<object>()),
  strings: (key: string) => key,
}))

let application: Application
let menu: ModalMenuItem[]

beforeEach(() => {
  vi.clearAllMocks()
  application = new Application()
  appProvider.setApplication(application)
  const drawMenu = (name: string) => (_: unknown, items: ModalMenuItem[]) => {
    menu = items
    return () => name
  }
  application.modalRenderers = {
    confirmRenderer: () => () => 'dialog',
    menuModalRenderer: drawMenu('menu'),
    bottomSheetMenuRenderer: drawMenu('sheet'),
  }
})
afterEach(() => vi.unstubAllEnvs())

const shown = () => application.modal.entries.map(entry => [entry.render(entry), entry.type])

test('a menu is a sheet on iOS and a dialog elsewhere; either tells once that it closed', () => {
  const onHide = vi.fn()
  application.showMenuModal([], onHide)
  expect(shown()).toEqual([['menu', 'dialog']])
  vi.stubEnv('EXPO_OS', 'ios')
  application.showMenuModal([], onHide)
  expect(shown()).toEqual([['sheet', 'bottom']])
  application.modal.hide()
  expect(onHide).toHaveBeenCalledTimes(2)
})

const buttonsOf = (config: Partial<ConfirmModalConfig>) => {
  const dialog = application.modal.show(() => null, { type: 'dialog' })
  const whole = { title: '', text: '', confirmText: 'confirm', onConfirm: vi.fn(), ...config }
  return dialogButtons(application.modal, whole, dialog)
}

test('the dialog is gone before its answer runs, and answers once', () => {
  const onConfirm = vi.fn(() => application.showMenuModal([]))
  const confirm = buttonsOf({ onConfirm }).at(-1)
  confirm?.action()
  confirm?.action()
  expect(onConfirm).toHaveBeenCalledTimes(1)
  expect(shown()).toEqual([['menu', 'dialog']])
})

test('further buttons stand between Cancel and the confirming one, and leave the dialog open', () => {
  const buttons = ['A', 'B'].map(text => ({ text, action: vi.fn() }))
  expect(buttonsOf({ buttons }).map(({ text }) => text)).toEqual(['common.cancel', 'A', 'B', 'confirm'])
  const [first] = buttonsOf({ buttons, confirmOnly: true })
  first?.action()
  expect(buttons[0]?.action).toHaveBeenCalledTimes(1)
  expect(application.modal.isVisible).toBe(true)
})

test.each([
  ['https://site.com', true],
  [' HTTP://site.com ', true],
  ['tel:+100', true],
  ['mailto:a@b.com', true],
  [APP_ADDRESS_WITH_PLATFORM, true],
  ['javascript:alert(1)', false],
  ['java\nscript:alert(1)', false],
  ['otherapp://pay', false],
  ['site.com', false],
  [undefined, false],
  ['https://refused', false],
])('address %j opens: %s', async (address, opens) => {
  await checkUrlAndOpen(address)
  expect(application.model.snacksCtrl.message).toBe(opens ? '' : 'verification.link.error')
  expect(opened).toHaveBeenCalledTimes(opens || address?.includes('refused') ? 1 : 0)
})

test('copying closes the menu and says what was copied', async () => {
  clipboardText('+100', { title: 'Copy', message: 'Copied' })
  expect(copied).not.toHaveBeenCalled()
  menu[0]?.onPress()
  await vi.waitFor(() => expect(application.model.snacksCtrl.message).toBe('Copied'))
  expect([copied.mock.calls, application.modal.isVisible]).toEqual([[['+100']], false])
})

test('a message during a tour is dropped', () => {
  const { snacksCtrl } = application.model
  snackOperations.showSnackMessage.call({ model: { tour: { isActive: true }, snacksCtrl } }, 'saved')
  expect(snacksCtrl.visible).toBe(false)
})
