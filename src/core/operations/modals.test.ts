import { afterEach, expect, test, vi } from 'vitest'
import { deviceInfo } from '../../platform/deviceInfo'
import { startApplication } from '../applicationForTests'

const { platform } = deviceInfo
afterEach(() => void Object.assign(deviceInfo, { platform }))

test('a menu is a sheet on iOS and a dialog elsewhere; either tells once that it closed', () => {
  const { app } = startApplication()
  app.modalRenderers = {
    ...app.modalRenderers,
    menuModalRenderer: () => () => 'menu',
    bottomSheetMenuRenderer: () => () => 'sheet',
  }
  const shown = () => app.modal.entries.map(entry => [entry.render(entry), entry.type])
  const onHide = vi.fn()
  app.showMenuModal([], onHide)
  expect(shown()).toEqual([['menu', 'dialog']])
  Object.assign(deviceInfo, { platform: 'ios' })
  app.showMenuModal([], onHide)
  expect(shown()).toEqual([['sheet', 'bottom']])
  app.modal.hide()
  expect(onHide).toHaveBeenCalledTimes(2)
})
