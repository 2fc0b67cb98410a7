import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import type { ModalRenderers } from '../../components/modals/ModalRenderers'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import type { PickedMedia, PickerOptions } from '../../models/media/PickedMedia'
import { mediaPicker } from '../../platform/mediaPicker'
import { photoLibrary } from '../../platform/photoLibrary'
import { pictures } from '../../platform/pictures'
import { startApplication } from '../applicationForTests'

const photo = (name: string): PickedMedia => ({
  url: `/${name}`,
  filename: name,
  mime: 'image/heic',
  width: 400,
  height: 300,
  size: 9,
})
const video = { ...photo('film.mp4'), mime: 'video/mp4', duration: 1000 }
const frame = { x: 50, y: 0, width: 300, height: 300 }
const shown = { width: 400, height: 300 }

let menu: ModalMenuItem[]
const start = () => {
  const started = startApplication()
  const menuModalRenderer = (_modal: unknown, items: ModalMenuItem[]) => {
    menu = items
    return () => null
  }
  started.app.modalRenderers = { menuModalRenderer } as unknown as ModalRenderers
  return { ...started, cropper: started.model.pictureCropper }
}
const settled = () => new Promise(resolve => setTimeout(resolve))

const choose = vi.spyOn(mediaPicker, 'choose')
const cut = vi.spyOn(pictures, 'cut')
beforeEach(() => {
  cut.mockImplementation(async (url, { region, resize }) => ({
    url: `${url}.cut`,
    size: 5,
    ...resize(region({ width: 4000, height: 3000 })),
  }))
})
afterEach(() => void vi.resetAllMocks())

test.each<[PickerOptions | undefined, kinds: string[], most: number]>([
  [undefined, ['photo'], 1],
  [{ selectVideo: true, maxFiles: 3 }, ['photo', 'video'], 1],
  [{ selectVideo: true, multiSelect: true, maxFiles: 3 }, ['photo', 'video'], 3],
  [{ selectVideo: true, multiSelect: true, needCrop: true }, ['photo'], Number.POSITIVE_INFINITY],
  [{ mediaType: 'video', needCrop: true }, ['video'], 1],
])('%o offers %o, at most %o', async (options, kinds, most) => {
  choose.mockResolvedValue(undefined)
  await start().app.selectMedia(options)
  expect(choose).toHaveBeenCalledWith(kinds, most)
})

test('what a picker gives beyond the most is left out, and the user is told', async () => {
  const { app, model } = start()
  choose.mockResolvedValue(['a', 'b', 'c'].map(photo))
  expect(await app.selectMedia({ multiSelect: true, maxFiles: 3 })).toHaveLength(3)
  expect(model.snacksCtrl.visible).toBe(false)
  expect(await app.selectMedia({ multiSelect: true, maxFiles: 2 })).toEqual(['a', 'b'].map(photo))
  expect(model.snacksCtrl.message).toBe('You can add up to 10 photos or videos')
})

describe('cropping', () => {
  test('a chosen picture comes back as the square that was drawn, and a video as it is', async () => {
    const { app, cropper } = start()
    choose.mockResolvedValueOnce([photo('me.HEIC')])
    const chosen = app.selectMedia({ needCrop: true })
    await settled()
    expect(cropper.current).toMatchObject({ isFree: false })
    void cropper.finish(frame, shown)
    void cropper.finish(frame, shown)
    const result = {
      url: '/me.HEIC.cut',
      filename: 'me.jpg',
      mime: 'image/jpeg',
      width: 1280,
      height: 1280,
      size: 5,
    }
    expect(await chosen).toEqual([result])
    expect(cut).toHaveBeenCalledOnce()
    expect(cropper.current).toBeUndefined()

    choose.mockResolvedValueOnce([video])
    expect(await app.selectMedia({ needCrop: true, selectVideo: true })).toEqual([video])
  })

  test('of several pictures only the one whose crop is cancelled is left out', async () => {
    const { app, cropper } = start()
    choose.mockResolvedValueOnce(['a', 'b', 'c'].map(photo))
    const chosen = app.selectMedia({ needCrop: true, multiSelect: true })
    for (const step of [
      () => cropper.finish(frame, shown),
      cropper.clear,
      () => cropper.finish(frame, shown),
    ]) {
      await settled()
      expect(cropper.current?.isFree).toBe(true)
      void step()
    }
    expect((await chosen)?.map(({ filename }) => filename)).toEqual(['a.jpg', 'c.jpg'])
  })

  test('a picture that cannot be cut fails the choice and closes the dialog', async () => {
    const { app, model, cropper } = start()
    choose.mockResolvedValueOnce([photo('a')])
    cut.mockRejectedValueOnce(new Error('no memory'))
    const chosen = app.selectMedia({ needCrop: true })
    await settled()
    void cropper.finish(frame, shown)
    await expect(chosen).rejects.toThrow('no memory')
    expect(cropper.current).toBeUndefined()
    expect(model.logsCtrl.requests).toMatchObject([{ name: 'SelectMedia', step: 'SelectMedia.Catch' }])
  })

  test('a picture that was left while it was cut does not close the next one', async () => {
    const { cropper } = start()
    const first = cropper.crop(photo('a'))
    await settled()
    const late = cropper.finish(frame, shown)
    cropper.clear()
    void cropper.crop(photo('b'))
    await late
    expect(await first).toBeUndefined()
    expect(cropper).toMatchObject({ isCutting: false, current: { picture: { url: '/b' } } })
  })

  test('sign-out ends it, and the next picture is not asked for', async () => {
    const { app, model, cropper } = start()
    model.session.setTokens({ access_token: 'token', refresh_token: '' })
    choose.mockResolvedValueOnce([photo('a'), photo('b')])
    const onChosen = vi.fn()
    void app.selectMedia({ needCrop: true, multiSelect: true }).then(onChosen)
    await settled()
    app.epoch.end()
    model.clear()
    await settled()
    expect(cropper.current).toBeUndefined()
    expect(onChosen).not.toHaveBeenCalled()
  })
})

test('backing out picks nothing and is noted, a failure is noted and passed on', async () => {
  const { app, model } = start()
  choose.mockResolvedValueOnce(undefined)
  expect(await app.selectVideo()).toBeUndefined()
  choose.mockRejectedValueOnce(Object.assign(new Error('full'), { code: 'E_DISK' }))
  await expect(app.selectVideo()).rejects.toThrow('full')
  expect(model.logsCtrl.requests.map(({ details }) => JSON.parse(details ?? ''))).toEqual([
    { code: 'E_PICKER_CANCELLED', message: 'Nothing was picked' },
    { code: 'E_DISK', message: 'Error: full' },
  ])
})

test('without permission the camera stays closed', async () => {
  const { app } = start()
  const take = vi.spyOn(mediaPicker, 'take').mockResolvedValue(video)
  const permission = vi.spyOn(mediaPicker, 'requestCamera').mockResolvedValueOnce('denied')
  await expect(app.requestCamera('video')).rejects.toThrow('Access to camera is denied')
  expect(take).not.toHaveBeenCalled()
  permission.mockResolvedValueOnce('granted')
  expect(await app.requestCamera('video')).toBe(video)
  expect(take).toHaveBeenCalledWith('video', { maxWidth: 640, maxHeight: 480 })
})

describe('the menu for one picture', () => {
  const open = async () => {
    const started = start()
    const onChoose = vi.fn()
    await started.app.showMediaSelector(onChoose)
    return { ...started, onChoose, press: (row: number) => menu[row]?.onPress() }
  }

  test('stays until the library has answered, and closes after a failure too', async () => {
    const { app, model, onChoose, press } = await open()
    choose.mockImplementationOnce(async () => {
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
    expect(model.snacksCtrl.message).toBe('Failed to load media')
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
    expect(app.modal.isVisible).toBe(false)
    await taking
    expect(onChoose).not.toHaveBeenCalled()
    expect(model.snacksCtrl.message).toBe('The camera is not available')
  })

  test('offers more photos to whom shares only some', async () => {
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
  expect(error).not.toHaveBeenCalled()
  expect(await app.processThumbnail('https://a/b.jpg')).toBe('https://a/b.jpg.cut')
  cut.mockRejectedValueOnce(new Error('gone'))
  expect(await app.processThumbnail('https://a/b.jpg')).toBeUndefined()
  expect(error).toHaveBeenCalledWith('Error with process cover image https://a/b.jpg, Error: gone')
})
