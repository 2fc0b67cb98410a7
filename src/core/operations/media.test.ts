/*
 * Checks what the menu for one picture does while its rows work, and how a marker picture that
 * cannot be cut is reported. A fake renderer catches the rows instead of drawing them, so a test
 * presses them by index and then looks at the modal, the callback and the snack message.
 */
import { describe, expect, test, vi } from 'vitest'
import type { ModalRenderers } from '../../components/modals/ModalRenderers'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { mediaPicker } from '../../platform/mediaPicker'
import { photoLibrary } from '../../platform/photoLibrary'
import { startApplication } from '../applicationForTests'
import { choose, cut, photo } from './picturesForTests'

let menu: ModalMenuItem[]
const start = () => {
  const started = startApplication()
  const menuModalRenderer = (_modal: unknown, items: ModalMenuItem[]) => {
    menu = items
    return () => null
  }
  started.app.modalRenderers = { menuModalRenderer } as unknown as ModalRenderers
  return started
}

describe('the menu for one picture', () => {
  const open = async () => {
    const started = start()
    const onChoose = vi.fn()
    await started.app.showMediaSelector(onChoose)
    // Rows stand in the order of `showMediaSelector`: 0 is the camera, 1 the library, and 2 is
    // there only for limited photos. An index without a row does nothing.
    return { ...started, onChoose, press: (row: number) => menu[row]?.onPress() }
  }

  test('stays until the library has answered, and closes after a failure too', async () => {
    const { app, model, onChoose, press } = await open()
    choose.mockImplementationOnce(async () => {
      // A failed expectation in here would be caught by `picked` like a failing picker, and the
      // test would then stop at the missing `onChoose` call.
      expect(app.modal.isVisible).toBe(true)
      return [photo('a')]
    })
    await press(1)
    expect(app.modal.isVisible).toBe(false)
    expect(onChoose).toHaveBeenCalledWith('/a')

    await app.showMediaSelector(onChoose)
    choose.mockRejectedValueOnce(new Error('full'))
    await press(1)
    expect(app.modal.isVisible).toBe(false)
    expect(onChoose).toHaveBeenCalledOnce()
    expect(model.snacksCtrl.message).toBe('An error has occurred')
  })

  test('takes no later modal with it', async () => {
    const { app, press } = await open()
    choose.mockImplementationOnce(async () => void app.modal.show(() => null))
    await press(1)
    expect(app.modal.isVisible).toBe(true)
  })

  test('closes before the camera opens, whose refusal ends it', async () => {
    const { app, model, onChoose, press } = await open()
    vi.spyOn(mediaPicker, 'requestCamera').mockResolvedValueOnce('denied')
    const taking = press(0)
    // Looked at before any await, since `requestCamera` hides the menu in the same turn as the
    // press.
    expect(app.modal.isVisible).toBe(false)
    await taking
    expect(onChoose).not.toHaveBeenCalled()
    expect(model.snacksCtrl.message).toBe('An error has occurred')
  })

  test('offers more photos to whom shares only some', async () => {
    // Has to be set before `open`, because the rows are put together while the menu is being
    // opened.
    vi.spyOn(photoLibrary, 'isLimited').mockResolvedValueOnce(true)
    const share = vi.spyOn(photoLibrary, 'chooseShared').mockResolvedValueOnce()
    const { app, press } = await open()
    expect(menu.map(({ title }) => title)).toEqual([
      'Take a picture',
      'Open Image Library',
      'Allow more photos',
    ])
    await press(2)
    expect(share).toHaveBeenCalledOnce()
    expect(app.modal.isVisible).toBe(false)
  })
})

test('a marker picture that cannot be made is told to the log alone', async () => {
  const { app } = start()
  const error = vi.spyOn(app.logger, 'error')
  expect(await app.processThumbnail('')).toBeUndefined()
  // An empty address returns before anything is cut, so it is no failure and leaves no log entry.
  expect(error).not.toHaveBeenCalled()
  expect(await app.processThumbnail('https://a/b.jpg')).toBe('https://a/b.jpg.cut')
  cut.mockRejectedValueOnce(new Error('gone'))
  expect(await app.processThumbnail('https://a/b.jpg')).toBeUndefined()
  expect(error).toHaveBeenCalledWith('Error with process cover image https://a/b.jpg, Error: gone')
})
