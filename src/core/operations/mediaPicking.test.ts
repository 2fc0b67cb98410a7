/*
 * Drives the picking operations with the system picker, the camera and the cutting of pictures
 * mocked. Where a picture is to be cropped, a test starts the choice without awaiting it, lets
 * `settled` bring it to the crop dialog, and plays the user with `finish` or `cancel`. Awaiting
 * the choice any earlier would hang, because it waits for the dialog's answer. Outcomes are read
 * from the returned list, from the snack message and from the request log.
 */
import { describe, expect, test, vi } from 'vitest'
import type { PickerOptions } from '../../models/media/PickedMedia'
import { mediaPicker } from '../../platform/mediaPicker'
import { AppScreens } from '../AppScreens'
import { startApplication } from '../applicationForTests'
import { withNavigator } from '../navigatorForTests'
import { choose, cut, photo } from './picturesForTests'

const video = { ...photo('film.mp4'), mime: 'video/mp4', duration: 1000 }
/**
 * A square as high as the shown picture and centred in its width: (400 - 300) / 2 gives the 50 for
 * `x`.
 */
const frame = { x: 50, y: 0, width: 300, height: 300 }
const shown = { width: 400, height: 300 }

const start = () => {
  const started = startApplication()
  return { ...started, cropper: started.model.pictureCropper }
}
/**
 * Pending promise callbacks run before a timer does, so one wait carries a choice through its
 * mocked steps up to the next dialog.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

// `maxFiles` counts only together with `multiSelect`, so the second row asks for 1 in spite of its
// 3, and several without a `maxFiles` have no upper end. The fourth row loses its videos because
// several files are to be cropped, while `mediaType: 'video'` keeps them in the fifth.
test.each<[PickerOptions | undefined, kinds: string[], most: number]>([
  [undefined, ['photo'], 1],
  [{ selectVideo: true, maxFiles: 3 }, ['photo', 'video'], 1],
  [{ selectVideo: true, multiSelect: true, maxFiles: 3 }, ['photo', 'video'], 3],
  [{ selectVideo: true, multiSelect: true, needCrop: true }, ['photo'], Number.POSITIVE_INFINITY],
  [{ mediaType: 'video', needCrop: true }, ['video'], 1],
])('%o offers %o, at most %o', async (options, kinds, most) => {
  // Nothing is picked, so the rows with `needCrop` open no dialog that would wait for an answer.
  choose.mockResolvedValue(undefined)
  await start().app.selectMedia('Post', options)
  expect(choose).toHaveBeenCalledWith(kinds, most)
})

test('what a picker gives beyond the most is left out, and the user is told', async () => {
  const { app, model } = start()
  // The mock pays no heed to the limit it is given, so the cut to `most` has to happen in
  // `fromGallery`. Three of three pass without a word; of three with room for two, the first two
  // stay in their order.
  choose.mockResolvedValue(['a', 'b', 'c'].map(photo))
  expect(await app.selectMedia('Post', { multiSelect: true, maxFiles: 3 })).toHaveLength(3)
  expect(model.snacksCtrl.visible).toBe(false)
  expect(await app.selectMedia('Post', { multiSelect: true, maxFiles: 2 })).toEqual(['a', 'b'].map(photo))
  expect(model.snacksCtrl.message).toBe('You can add up to 10 photos or videos')
})

describe('cropping', () => {
  test('a chosen picture comes back as the square that was drawn, and a video as it is', async () => {
    const { app, cropper } = start()
    choose.mockResolvedValueOnce([photo('me.HEIC')])
    const chosen = app.selectMedia('Post', { needCrop: true })
    await settled()
    expect(cropper.shown).toMatchObject({ isFree: false })
    void cropper.finish(frame, shown)
    // A second press on the same dialog must not cut again, which the single call of `cut` below
    // proves.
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
    expect(cropper.shown).toBeUndefined()

    // No `finish` is needed here: a video passes the cropper by its mime type, so the choice can
    // be awaited at once.
    choose.mockResolvedValueOnce([video])
    expect(await app.selectMedia('Post', { needCrop: true, selectVideo: true })).toEqual([video])
  })

  test('of several pictures only the one whose crop is cancelled is left out', async () => {
    const { app, cropper } = start()
    choose.mockResolvedValueOnce(['a', 'b', 'c'].map(photo))
    const chosen = app.selectMedia('Post', { needCrop: true, multiSelect: true })
    // `cropEach` opens one dialog after the other, so each turn waits for the next picture before
    // it answers. The cancelled `b` gives undefined and is skipped, and the loop goes on to `c`.
    for (const step of [
      () => cropper.finish(frame, shown),
      cropper.cancel,
      () => cropper.finish(frame, shown),
    ]) {
      await settled()
      // Several pictures are cropped with a free frame whatever `freeStyleCropEnabled` says; a
      // single one follows that option.
      expect(cropper.shown?.isFree).toBe(true)
      void step()
    }
    expect((await chosen).map(({ filename }) => filename)).toEqual(['a.jpg', 'c.jpg'])
  })

  test('a picture waits while a call leads elsewhere, and lies over nothing there', async () => {
    const { app, model, cropper } = start()
    withNavigator({ app, model })
    const cropped = cropper.crop(photo('me.HEIC'))
    expect(cropper.shown).toBeDefined()
    app.navigateToVideoScreen()
    // The crop is hidden, not ended: its promise stays open until `finish` is called after the
    // return.
    expect(cropper.shown).toBeUndefined()
    app.navigateBack()
    expect(cropper.shown).toBeDefined()
    void cropper.finish(frame, shown)
    expect(await cropped).toMatchObject({ filename: 'me.jpg' })
  })

  test('a picture that is cropped elsewhere meanwhile leaves the first one waiting', async () => {
    const { app, model, cropper } = start()
    withNavigator({ app, model })
    const first = cropper.crop(photo('first.HEIC'))
    app.navigateToVideoScreen()
    const second = cropper.crop(photo('second.HEIC'))
    // Two crops are open now, and `finish` answers the one that belongs to the current screen. The
    // first stays hidden until the user is back on its own screen.
    void cropper.finish(frame, shown)
    expect(await second).toMatchObject({ filename: 'second.jpg' })
    expect(cropper.shown).toBeUndefined()
    app.navigateBack()
    void cropper.finish(frame, shown)
    expect(await first).toMatchObject({ filename: 'first.jpg' })
  })

  test('a picture that cannot be cut fails the choice and closes the dialog', async () => {
    const { app, model, cropper } = start()
    choose.mockResolvedValueOnce([photo('a')])
    cut.mockRejectedValueOnce(new Error('no memory'))
    const chosen = app.selectMedia('Post', { needCrop: true })
    await settled()
    void cropper.finish(frame, shown)
    expect(await chosen).toEqual([])
    expect(cropper.shown).toBeUndefined()
    // One failure leaves two records: `logged` saves the first and throws it on, then `picked`
    // saves the second, named after the source, and turns the failure into an empty list.
    expect(model.logsCtrl.requests).toMatchObject([{ name: 'SelectMedia' }, { name: 'SelectFromGallery' }])
  })

  test('a picture that was left while it was cut does not close the next one', async () => {
    const { cropper } = start()
    const first = cropper.crop(photo('a'))
    await settled()
    // Kept unawaited so that the first picture is cleared and the second one opened while the cut
    // is still running. Its late end must touch neither the dialog nor the state of `b`.
    const late = cropper.finish(frame, shown)
    cropper.clear()
    void cropper.crop(photo('b'))
    await late
    expect(await first).toBeUndefined()
    expect(cropper).toMatchObject({ isCutting: false, shown: { picture: { url: '/b' } } })
  })

  test('pictures wait for whoever turns to a call or a message, and for nobody whose screen has closed', async () => {
    const started = start()
    const { app, cropper } = started
    withNavigator(started)
    app.navigate(AppScreens.CreateOrEditPost, { form: {} })
    choose.mockResolvedValueOnce(['a', 'b', 'c'].map(photo))
    const chosen = app.selectMedia('Post', { needCrop: true, multiSelect: true })
    await settled()
    for (const leave of [app.navigateToVideoScreen, app.navigateToNews]) {
      // The user leaves in the middle of a cut, so the next picture comes up while another screen
      // is open. It belongs to the screen where the choice began and shows only after the return.
      const cutting = cropper.finish(frame, shown)
      leave()
      expect(cropper.shown).toBeUndefined()
      await cutting
      await settled()
      expect(cropper.shown).toBeUndefined()
      app.navigateBack()
      expect(cropper.shown).toBeDefined()
    }
    expect(cropper.shown?.picture.url).toBe('/c')
    // This closes the form itself, so the wait for `c` ends without a picture, and the two that
    // were already cut are still handed over.
    app.navigateBack()
    expect((await chosen).map(({ filename }) => filename)).toEqual(['a.jpg', 'b.jpg'])
  })

  test('sign-out ends it, and the next picture is not asked for', async () => {
    const { app, model, cropper } = start()
    model.session.setTokens({ access_token: 'token', refresh_token: '' })
    choose.mockResolvedValueOnce([photo('a'), photo('b')])
    const onChosen = vi.fn()
    void app.selectMedia('Post', { needCrop: true, multiSelect: true }).then(onChosen)
    await settled()
    app.epoch.end()
    model.clear()
    await settled()
    expect(cropper.shown).toBeUndefined()
    // The choice has to stay open for good. If the crop were rejected instead, `picked` would
    // catch that and resolve with an empty list, and `onChosen` would run after sign-out.
    expect(onChosen).not.toHaveBeenCalled()
  })
})

test('backing out picks nothing, and only the log hears of it; a failure is told to the user too', async () => {
  const { app, model } = start()
  const records = () =>
    model.logsCtrl.requests.map(({ name, group, step, details }) => [
      name,
      group,
      step,
      JSON.parse(details ?? ''),
    ])
  const backedOut = { code: 'E_PICKER_CANCELLED', message: 'Nothing was picked' }
  choose.mockResolvedValueOnce(undefined)
  expect(await app.selectVideo('Advertising')).toEqual([])
  expect(records()).toEqual([['SelectVideo', 'MediaProcessing', 'SelectVideo.Catch', backedOut]])
  expect(model.snacksCtrl.message).toBe('')

  const full = { code: 'E_DISK', message: 'Error: full' }
  choose.mockRejectedValueOnce(Object.assign(new Error('full'), { code: 'E_DISK' }))
  expect(await app.selectMedia('Post')).toEqual([])
  // The first record is left from backing out above, in the same application. That one stood alone
  // because nothing was thrown, so `picked` had nothing to log.
  expect(records().slice(1)).toEqual([
    ['SelectMedia', 'MediaProcessing', 'SelectMedia.Catch', full],
    ['SelectFromGallery', 'AddMediaFromGalleryInPost', 'SelectFromGallery.selectMedia', full],
  ])
  expect(model.snacksCtrl.message).toBe('An error has occurred')
})

test('without permission the camera stays closed', async () => {
  const { app, model } = start()
  const take = vi.spyOn(mediaPicker, 'take').mockResolvedValue(video)
  const permission = vi.spyOn(mediaPicker, 'requestCamera').mockResolvedValueOnce('denied')
  expect(await app.requestCamera('Post', 'video')).toEqual([])
  expect(take).not.toHaveBeenCalled()
  expect(model.snacksCtrl.message).toBe('An error has occurred')
  // Only one record, because the camera does not go through `logged`; the refusal is thrown within
  // `picked` and saved there.
  expect(model.logsCtrl.requests).toMatchObject([
    {
      name: 'SelectFromCamera',
      group: 'AddMediaFromCameraInPost',
      step: 'SelectFromCamera.selectMedia',
      details: expect.stringContaining('Access to camera is denied'),
    },
  ])
  permission.mockResolvedValueOnce('granted')
  expect(await app.requestCamera('Post', 'video')).toEqual([video])
  expect(take).toHaveBeenCalledWith('video', { maxWidth: 640, maxHeight: 480 })
})

test('one file that is too large keeps out all that were chosen with it, and no recording', async () => {
  const { app, model } = start()
  // One millisecond over the limit: 30 × 60 × 1000 is 1,800,000.
  const long = { ...video, duration: 1_800_001 }
  choose.mockResolvedValueOnce([photo('a'), long])
  expect(await app.selectMedia('Chat', { multiSelect: true, selectVideo: true })).toEqual([])
  expect(model.snacksCtrl.message).toMatch(/30 minutes/)
  vi.spyOn(mediaPicker, 'requestCamera').mockResolvedValueOnce('granted')
  vi.spyOn(mediaPicker, 'take').mockResolvedValueOnce(long)
  // The same length passes here, since `picked` checks no limits for the camera: a recording
  // exists nowhere else.
  expect(await app.requestCamera('Post', 'video')).toEqual([long])
})
