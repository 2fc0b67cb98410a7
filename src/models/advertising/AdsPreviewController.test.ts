/*
 * Drives the advertisement player against a started application with fake timers, so that its
 * waits pass without delay. `start` loads four advertisements and returns `play`, which opens a
 * controller on one of them. The tests then send the events a screen would send and check which
 * advertisement is current, which views reached the server and whether the player went back.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure, startApplication } from '../../core/applicationForTests'
import { AdsPreviewController } from './AdsPreviewController'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * The file name has its ending in capitals, so a video is recognised only if the check ignores
 * case.
 */
const record = (id: string, kind: 'image' | 'video') => ({
  id,
  spaceId: '7',
  space: { id: '7' },
  previewFile: { id: 'p', s3Url: 'https://media/cover.jpg' },
  ...(kind === 'video' && { mediaFiles: [{ id: 'v', filename: 'tea.MP4', s3Url: 'https://media/tea.mp4' }] }),
})

/** Several advertisements nearby, of which the user has pressed one. */
const start = (kind: 'image' | 'video' = 'image', setAdvertisingViewed: unknown = undefined) => {
  const { app, model, sent } = startApplication({ setAdvertisingViewed })
  const goBack = vi.fn()
  vi.spyOn(app, 'navigation', 'get').mockReturnValue({ canGoBack: () => true, goBack } as never)
  // The ids are out of order on purpose: sorted as numbers, newest first, they run 100, 50, 30, 9,
  // whereas as text '9' would lead.
  model.ads.syncFromApi(['50', '9', '30', '100'].map(id => record(id, kind)))
  const play = (id: string) => {
    const ad = model.ads.get(id)
    if (!ad) throw new Error('No advertisement')
    const ctrl = new AdsPreviewController(ad)
    ctrl.open()
    return ctrl
  }
  const counted = () => sent.filter(([name]) => name === 'setAdvertisingViewed').map(([, params]) => params)
  return { model, goBack, play, counted }
}

const neighbours = ({ previousAd, nextAd }: AdsPreviewController) => [previousAd?.id, nextAd?.id]

test.each([
  ['the server takes the view', undefined] as const,
  ['the server refuses it', failure(500)] as const,
])(
  'a picture counts once it is there, and after it come those that were not seen: %s',
  async (_how, answer) => {
    const { goBack, play, counted } = start('image', answer)
    const ctrl = play('30')
    expect(neighbours(ctrl)).toEqual(['50', '9'])
    // A minute passes without a step, because the clock is held as loading until the picture is
    // reported.
    await vi.advanceTimersByTimeAsync(60_000)
    expect([ctrl.ad.id, counted()]).toEqual(['30', []])

    ctrl.onPicture(ctrl.ad.id, true)
    ctrl.onPicture(ctrl.ad.id, true)
    // Once counted, 30 drops out of the order, so its index is -1: the next is index 0, which is
    // 100, and the previous is index -2, which is nothing.
    expect(neighbours(ctrl)).toEqual([undefined, '100'])
    await vi.advanceTimersByTimeAsync(14_999)
    expect(ctrl.ad.id).toBe('30')
    const seen: string[] = []
    for (let step = 0; step < 4; step++) {
      await vi.advanceTimersByTimeAsync(15_001)
      ctrl.onPicture(ctrl.ad.id, true)
      seen.push(ctrl.ad.id)
    }
    // The fourth step finds nobody left after 9, so the player leaves and 9 stays current.
    expect(seen).toEqual(['100', '50', '9', '9'])
    expect(counted()).toEqual(['30', '100', '50', '9'].map(id => ({ id })))
    // The player has closed itself by now, so this call must not go back a second time.
    ctrl.moveToNextAds()
    expect(goBack).toHaveBeenCalledOnce()
  },
)

test('a video counts at three quarters, and the next follows soon after its end, unless the user is faster', async () => {
  const { play, counted } = start('video')
  const ctrl = play('100')
  ctrl.onVideoProgress(7.4, 10)
  expect(counted()).toEqual([])
  ctrl.onVideoProgress(7.5, 10)
  // Winding back to 2 of 10 seconds leaves the progress at its highest value, 0.75, and sends no
  // second view.
  ctrl.onVideoProgress(2, 10)
  expect([counted(), ctrl.progressValue, ctrl.isPlaying]).toEqual([[{ id: '100' }], 0.75, true])
  ctrl.onVideoEnd()
  await vi.advanceTimersByTimeAsync(299)
  expect([ctrl.ad.id, ctrl.isPlaying]).toEqual(['100', false])
  // Moving on at 299 ms must also stop the pending rest, or 50 would be skipped a moment later.
  ctrl.moveToNextAds()
  await vi.advanceTimersByTimeAsync(1000)
  expect([ctrl.ad.id, ctrl.isPlaying, ctrl.progressValue]).toEqual(['50', true, 0])
  ctrl.onVideoEnd()
  await vi.advanceTimersByTimeAsync(300)
  expect(ctrl.ad.id).toBe('30')
})

test('whatever holds the player holds a video and the step after it', async () => {
  const { play } = start('video')
  const ctrl = play('100')
  ctrl.toggleDescriptionVisible()
  ctrl.clock.hold('covered')
  // Holds are kept by name: releasing this one leaves the open description still holding the
  // video.
  ctrl.clock.hold('covered', false)
  expect(ctrl.isPlaying).toBe(false)
  ctrl.toggleDescriptionVisible()
  expect(ctrl.isPlaying).toBe(true)
  ctrl.onVideoEnd()
  ctrl.clock.hold('menu')
  await vi.advanceTimersByTimeAsync(20_000)
  expect(ctrl.ad.id).toBe('100')
  ctrl.clock.hold('menu', false)
  await vi.advanceTimersByTimeAsync(300)
  expect(ctrl.ad.id).toBe('50')
})

test('a video that cannot be had gives way after the time of a picture, and counts for nothing', async () => {
  const { play, counted } = start('video')
  const ctrl = play('100')
  ctrl.onVideoError()
  await vi.advanceTimersByTimeAsync(15_000)
  // 100 was never counted, so 50 follows it by position, and being broken does not carry over to
  // it.
  expect([ctrl.ad.id, ctrl.isVideo, counted()]).toEqual(['50', true, []])
})

test.each([
  { mode: 'single', leaves: 1 },
  { mode: 'framed', leaves: 0 },
])('$mode, it reports nothing and leads to no other', async ({ mode, leaves }) => {
  const { goBack, model, play, counted } = start()
  const ctrl = play('50')
  ctrl.setSingleMode()
  if (mode === 'framed') ctrl.setPreviewMode()
  ctrl.onPicture(ctrl.ad.id, true)
  ctrl.moveToPreviousAds()
  await vi.advanceTimersByTimeAsync(60_000)
  // Time runs out in both modes: a single one leaves the player, a framed one stays where it is.
  expect([ctrl.ad.id, counted(), goBack.mock.calls.length]).toEqual(['50', [], leaves])
  expect(model.ads.unviewed).toHaveLength(4)
})

test('after the player is gone nothing leads back from the next screen', async () => {
  const { goBack, play } = start()
  const ctrl = play('9')
  ctrl.onPicture(ctrl.ad.id, true)
  ctrl.close()
  await vi.advanceTimersByTimeAsync(60_000)
  ctrl.moveToNextAds()
  ctrl.dismiss()
  expect(goBack).not.toHaveBeenCalled()
})
