/*
 * Takes a support letter through picking files, sending, being restored and being left behind. The
 * first two tests use the form alone; the others open it by navigation, so that drafts and screens
 * take part. Timers are fake throughout, so anything delayed moves on only when a test advances
 * the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure, startApplication } from '../../core/applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../../core/bootstrappedForTests'
import { files as device } from '../../platform/files'
import { mediaPicker } from '../../platform/mediaPicker'
import { SupportForm } from './SupportForm'

beforeEach(() => void vi.useFakeTimers())
// The spies sit on shared objects and would otherwise reach into the next test.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * The first file has no name, which brings out the fallback 'media'.
 */
const files = (count: number) =>
  Array.from({ length: count }, (_, at) => ({
    url: `/${at}.jpg`,
    filename: at ? `${at}.jpg` : '',
    mime: 'video/mp4',
    width: 1,
    height: 1,
    size: 1,
  }))

test('ten files go with a letter, and the picker is asked for no more than are missing', async () => {
  const { model } = startApplication()
  const choose = vi.spyOn(mediaPicker, 'choose').mockResolvedValue(files(1))
  const form = new SupportForm()
  expect([form.isValid, form.hasChanges]).toEqual([false, false])
  // Nine of ten places are taken, so the picker may be asked for one more.
  form.setNewImage(files(9))
  expect([form.hasChanges, form.images[0]?.name, form.imageLimitExceeded]).toEqual([true, 'media', false])
  await form.onAddImage()
  expect(choose).toHaveBeenCalledWith(['photo'], 1)
  await form.onAddImage()
  // The second request came at ten files: the picker was not opened again, and a message told the
  // limit instead.
  expect([form.images.length, choose.mock.calls.length]).toEqual([10, 1])
  expect(model.snacksCtrl.message).toMatch(/up to 10/)
  // The files behind the removed one move up, and one place is free again.
  form.onRemoveImage(0)
  expect([form.maxFiles, form.images[0]?.name]).toEqual([1, '1.jpg'])
})

test('a letter waits for the photos that the phone still has to fetch', async () => {
  const { sent } = startApplication({ createSupportRequest: undefined })
  vi.spyOn(mediaPicker, 'choose').mockImplementation(
    () => new Promise(fetched => setTimeout(() => fetched(files(2)), 5000)),
  )
  const form = new SupportForm()
  form.setMessage('Help')
  // Not awaited, because the letter has to be sent while the picker is still fetching.
  void form.onAddImage()
  const creation = form.onCreate()
  await vi.advanceTimersByTimeAsync(1000)
  // After one second the form is already busy, though no request has gone out.
  expect([form.sending, sent]).toEqual([true, []])
  await vi.advanceTimersByTimeAsync(5000)
  await creation
  // Both photos are in the request, although there were none when onCreate was called.
  expect(sent).toMatchObject([['createSupportRequest', { images: [{ uri: '/0.jpg' }, { uri: '/1.jpg' }] }]])
})

test('a letter outlives the process until its screen closes', async () => {
  const { app, model, history } = await bootstrapApplication(SIGNED_IN)
  model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(1000)
  // Navigation makes the form, so it is taken from the parameters of the latest history entry.
  const open = () => {
    app.navigateToSupport()
    const [, params] = history.at(-1) ?? []
    return (params as { form: SupportForm }).form
  }
  vi.spyOn(device, 'exists').mockImplementation(async path => path !== '/1.jpg')
  const letter = open()
  letter.setMessage('Help')
  letter.setNewImage(files(3))
  // A round trip through JSON, then clearing and loading, stands in for a restart: only what can
  // be written as text survives.
  const saved = JSON.parse(JSON.stringify(model.editDrafts.serialize()))
  model.editDrafts.clear()
  model.editDrafts.load(saved)
  const form = open()
  expect(form.message).toBe('Help')
  // The message is back at once, but the files only after each was looked up on the device, which
  // takes a few promises.
  await vi.advanceTimersByTimeAsync(0)
  // The system has removed the second one.
  expect(form.images.map(({ uri }) => uri)).toEqual(['/0.jpg', '/2.jpg'])
  // Dropping the draft is what makes the next letter start empty.
  model.editDrafts.drop(form)
  expect(open().message).toBe('')
})

// An undefined answer is a success. The middle row makes sure that closing the form leaves alone
// the screen the user went to meanwhile, and the last that a failed letter stays open.
test.each([
  { answer: undefined, leaves: false, shown: 'Profile' },
  { answer: undefined, leaves: true, shown: 'PrivateSettingsScreen' },
  { answer: failure(500), leaves: false, shown: 'Support' },
])('a letter answered with $answer.httpStatus ends at $shown', async ({ answer, leaves, shown }) => {
  const { app, model, history, screens } = await bootstrapApplication(SIGNED_IN, {
    createSupportRequest: () => new Promise(resolve => setTimeout(() => resolve(answer), 500)),
  })
  model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(1000)
  app.navigateToProfileScreen()
  app.navigateToSupport()
  const [, params] = history.at(-1) ?? []
  const { form } = params as { form: SupportForm }
  form.setMessage('Help')
  void form.onCreate()
  if (leaves) app.navigateToPrivateSettingsScreen()
  // Just past the 500 ms that the answer takes.
  await vi.advanceTimersByTimeAsync(600)
  expect([screens().at(-1), form.sending]).toEqual([shown, false])
})
