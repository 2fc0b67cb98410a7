/*
 * Follows pictures into the user's photos and into the share sheet, and checks that their
 * downloads are removed after success and failure alike. Downloads and the photo library are
 * mocked, while the web share sheet keeps what it was given for `sharedContents`. `start` must
 * open each test, because it gives the mocks the behaviour that `afterEach` takes away.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { ModalRenderers } from '../../components/modals/ModalRenderers'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import * as downloads from '../../platform/downloads'
import { photoLibrary } from '../../platform/photoLibrary'
import { sharedContents } from '../../platform/shareSheet/index.web'
import { startApplication } from '../applicationForTests'

// Vitest lifts this above the imports, so the operations get the mocked download too.
vi.mock('../../platform/downloads', () => ({ downloadFile: vi.fn() }))
const remove = vi.fn()
const downloadFile = vi.mocked(downloads.downloadFile)
const add = vi.spyOn(photoLibrary, 'add')
const requestAdding = vi.spyOn(photoLibrary, 'requestAdding')

const start = () => {
  downloadFile.mockImplementation(async (_address, name) => ({ url: `/downloads/1/${name}`, remove }))
  add.mockResolvedValue()
  requestAdding.mockResolvedValue(true)
  const { app, model } = startApplication()
  const menu: ModalMenuItem[] = []
  const menuModalRenderer = (_modal: unknown, items: ModalMenuItem[]) => {
    menu.push(...items)
    return () => null
  }
  app.modalRenderers = { menuModalRenderer } as unknown as ModalRenderers
  // False when no message is visible, which lets the table below expect silence as a value.
  return { app, menu, told: () => model.snacksCtrl.visible && model.snacksCtrl.message }
}
afterEach(() => void vi.resetAllMocks())

test('a picture from the web is saved under its name, and its download removed', async () => {
  const { app, told } = start()
  await app.saveImageAttachment('https://a/photo.jpg?sig=1')
  expect(add).toHaveBeenCalledWith('/downloads/1/photo.jpg', 'photo.jpg')
  expect(told()).toBe('Picture saved to your gallery')
  expect(remove).toHaveBeenCalledOnce()
})

test('whoever saves a picture over a slow line sees that it is on its way', async () => {
  const { app } = start()
  // Replaced once the download begins. Called before that, it would do nothing and `saving` would
  // never end.
  let arrive = () => {}
  downloadFile.mockImplementationOnce(
    (_address, url) =>
      new Promise(resolve => {
        arrive = () => resolve({ url, remove })
      }),
  )
  const saving = app.saveImageAttachment('https://a/photo.jpg')
  await vi.waitFor(() => expect(app.awaitedScreen.needsSign).toBe(true))
  arrive()
  await saving
  expect(app.awaitedScreen.needsSign).toBe(false)
})

test('whoever cannot have a picture hears of it, and its download is removed too', async () => {
  const { app, told } = start()
  add.mockRejectedValueOnce(new Error('full'))
  await app.saveImageAttachment('https://a/photo.jpg')
  expect(told()).toBe('An error has occurred')
  expect(remove).toHaveBeenCalledOnce()
})

test('who refuses access to the photos is told why nothing was saved', async () => {
  const { app, told } = start()
  // A permission request that fails counts as a refusal, and it comes before the download, so
  // nothing is fetched.
  requestAdding.mockRejectedValueOnce(new Error('no answer'))
  await app.saveImageAttachment('https://a/photo.jpg')
  expect(told()).toBe('No permissions for saving pictures granted')
  expect(downloadFile).not.toHaveBeenCalled()
})

test('a picture from the web is shared with its type', async () => {
  const { app } = start()
  await app.shareImageAttachment('https://a/photo.png', 'image/png')
  expect(sharedContents()).toEqual([{ file: { uri: '/downloads/1/photo.png', type: 'image/png' } }])
  expect(remove).toHaveBeenCalledOnce()
  // An empty type is turned away before the sheet opens, so the list of shared contents stays at
  // one.
  expect(await app.shareImage('/photo.png', '')).toBe(false)
  expect(sharedContents()).toHaveLength(1)
})

test.each([
  ['showPictureMenu', 'Save picture', 'Picture saved to your gallery'],
  ['showPictureMenu', 'Share', false],
  ['shareAndSaveToGalleryImage', 'Save', 'Photo saved'],
  ['shareAndSaveToGalleryImage', 'Share', false],
] as const)('the menu of %s closes once "%s" has done its work', async (show, row, news) => {
  const { app, menu, told } = start()
  app[show]('https://a/photo.png', 'image/png')
  // Not awaited yet, because the menu has to be seen open while the row is still at work.
  const work = menu.find(({ title }) => title === row)?.onPress()
  expect(app.modal.isVisible).toBe(true)
  await work
  // Either row uses up one download and removes it once. Only saving is followed by a message, and
  // its words depend on which menu it came from.
  expect([app.modal.isVisible, remove.mock.calls.length, told()]).toEqual([false, 1, news])
})
