/*
 * Runs the advertisement form inside a started application with prepared server answers and a fake
 * clock, and checks above all that nobody pays twice, for a price they have not seen or for
 * something incomplete. Each test opens a form through `begin`, then may change the live table of
 * answers to make the server fail, stall or reply differently. Results are read from the requests
 * sent, the screens, the message shown and the form itself. Timers move only when a test advances
 * them, so whatever waits for one is started first and awaited after the clock has moved.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure } from '../../core/applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../../core/bootstrappedForTests'
import { deviceLocation } from '../../platform/location'
import { strings } from '../../translations'
import { AdsCreateOrEditForm } from './AdsCreateOrEditForm'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

type Answers = NonNullable<Parameters<typeof bootstrapApplication>[1]>

const cafe = { id: '5', type: 'community', user_id: '7', lat: 55.7, lng: 12.6 } as const
/**
 * Prices and balances are in hundredths of a point: 3600 here is 36 points on the form.
 */
const price = (basePrice: number) => ({ basePrice, views: 40 })

const film = {
  url: 'file:///film.mp4',
  filename: 'film.mp4',
  mime: 'video/mp4',
  width: 1,
  height: 1,
  size: 1,
}

/** A form with a photo and a name, on its screen and priced. */
const begin = async (answers: Answers = {}, source?: object) => {
  // The caller's answers are spread last and so replace these defaults. The balance of 50,000 is
  // 500 points, enough for the prices used below unless a test sets its own.
  const started = await bootstrapApplication(SIGNED_IN, {
    getUserCash4Ads: { id: 1, balance: 50_000, currency: 'POINT' },
    getAdvertisingPrice: price(3600),
    getMyAdvertisingList: source ? [source] : [],
    createAdsStory: undefined,
    getAdvertisingStories: [],
    ...answers,
  })
  const { app, model, history } = started
  model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(1000)
  const space = model.spaces.addFromApi(cafe)
  // The list has to be in the model before the copy is asked for, since the earlier advertisement
  // is named only by its id.
  await app.getMyAdvertisingList()
  app.navigateToProfileScreen()
  await app.onCopyAdvertising(space, '9')
  await vi.advanceTimersByTimeAsync(0)
  const [, params] = history.at(-1) ?? []
  const { form } = params as { form: AdsCreateOrEditForm }
  // With an empty list there is no advertisement 9 to copy, so the name and the photo that make
  // the form valid are filled in by hand.
  if (!source) {
    form.nameField.setValue('Buns')
    form.advertising.setThumbnailFile({ id: '31' })
  }
  return { ...started, form }
}

test('what is filled in outlives the process, until it is left', async () => {
  const { app, model, form, history } = await begin()
  const reopened = async () => {
    // Going through JSON leaves only what can really be stored, so no live object slips from the
    // old form into the new one.
    const saved = JSON.parse(JSON.stringify(model.editDrafts.serialize()))
    model.editDrafts.clear()
    model.editDrafts.load(saved)
    await app.onCreateAdvertising(model.spaces.addFromApi(cafe))
    await vi.advanceTimersByTimeAsync(0)
    const [, params] = history.at(-1) ?? []
    return (params as { form: AdsCreateOrEditForm }).form
  }
  form.advertising.setVideo({ id: '32' }, { id: '33', s3Url: '/33.jpg' })
  // A moved slider alone does not count as a change, but the draft carries it along: 7 km come
  // back as 7000 m.
  form.setRadius(7)
  const next = await reopened()
  expect(next).not.toBe(form)
  expect(next).toMatchObject({ radiusInMeters: 7000, hasChanges: true })
  expect(next.advertising).toMatchObject({
    ...{ name: 'Buns', thumbnailMediaFile: { id: '31' }, videoFile: { id: '32' } },
    // The form shows it, and can take it away.
    tempThumbnailUrl: '/33.jpg',
  })
  // Once the draft is dropped, the same form opens with nothing to restore.
  model.editDrafts.drop(next)
  expect((await reopened()).hasChanges).toBe(false)
})

test('a video that was on its way when the application ended waits for another try, and nothing is paid without it', async () => {
  const { form, answers: given } = await begin()
  // The upload never ends, so the video is still on its way when the draft is taken. Its place in
  // `missing` is the second, after an empty record for the photo.
  given.uploadMedia4Advertising = () => new Promise(() => {})
  void form.video.send({ ...film, url: 'https://media/film.mp4' })
  const [typed] = form.typed
  const next = new AdsCreateOrEditForm(form.sourceAds)
  // Restoring looks for the file asynchronously, hence the advance before the check. The video
  // comes back as unsent, which by itself keeps the form from going on.
  next.typeAgain(typed ? [typed] : [])
  await vi.advanceTimersByTimeAsync(0)
  expect([next.video.unsent?.filename, next.canContinue]).toEqual(['film.mp4', false])
})

test('the price is that of the last move, in whatever order the answers come', async () => {
  // Each request for a price leaves its resolver here in the order of asking, so the test can
  // answer them in another order.
  const offers: ((offer: object) => void)[] = []
  const { form, sent } = await begin({
    getAdvertisingPrice: () => new Promise(resolve => offers.push(resolve)),
  })
  expect([form.isPriced, form.isWaiting, form.canContinue]).toEqual([false, true, false])
  offers[0]?.(price(3600))
  await vi.advanceTimersByTimeAsync(0)
  expect([form.quote.price, form.isWaiting, form.canContinue]).toEqual([36, false, true])

  // Three moves within the quiet time of 300 ms make one request, for the last of them. The old
  // price stops counting at the first move, before anything is asked.
  for (const kilometres of [3.5, 4, 4.5]) form.setRadius(kilometres)
  expect(form.canContinue).toBe(false)
  await vi.advanceTimersByTimeAsync(300)
  form.setLifetime(48)
  await vi.advanceTimersByTimeAsync(300)
  const asked = sent.filter(([name]) => name === 'getAdvertisingPrice').map(([, terms]) => terms)
  // The first request came from opening the form and is cut off. 4.5 km are asked for as 4500 m,
  // and 48 hours as 172,800 seconds.
  expect(asked.slice(1)).toEqual([
    { radius: 4500, lifetime: 24 * 3600 },
    { radius: 4500, lifetime: 48 * 3600 },
  ])
  // The newest request is answered first, with 108 points. The older answer of 54 points comes
  // afterwards and must not replace it.
  offers[2]?.(price(10_800))
  await vi.advanceTimersByTimeAsync(0)
  offers[1]?.(price(5400))
  await vi.advanceTimersByTimeAsync(0)
  expect([form.quote.price, form.canContinue]).toEqual([108, true])
})

// A price is rounded up to whole points: 12,345 hundredths become 124. A balance of 12,399 is then
// one hundredth short, and 12,400 is just enough. An answer without a price shows 0 points, yet
// nobody can go on with it, however much they have.
test.each([
  { basePrice: 12_345, balance: 12_399, points: 124, canContinue: false },
  { basePrice: 12_345, balance: 12_400, points: 124, canContinue: true },
  { basePrice: 100, balance: 100, points: 1, canContinue: true },
  { basePrice: undefined, balance: 100_000, points: 0, canContinue: false },
])('$basePrice hundredths against $balance', async ({ basePrice, balance, points, canContinue }) => {
  const { form } = await begin({
    getAdvertisingPrice: { basePrice },
    getUserCash4Ads: { id: 1, balance, currency: 'POINT' },
  })
  expect([form.quote.price, form.canContinue]).toEqual([points, canContinue])
})

/** Goes on to the preview and looks at it. */
const preview = async (form: AdsCreateOrEditForm) => {
  form.onContinue()
  // Longer than the 700 ms during which a tap on the preview is ignored, so that the next
  // `onCreate` counts.
  await vi.advanceTimersByTimeAsync(1000)
}

/**
 * Matches what a form from `begin` sends in name and space, and has an id that was not in the list
 * before. By these an unheard creation is recognised.
 */
const made = { id: '77', name: 'Buns', spaceId: '5' }

// Each row scripts the server: `answers` for the creation and `lists` for the looks at the user's
// advertisements, of which the first records what existed before. A 422 is a plain refusal and
// leaves the user on the preview. In the last row the advertisement shows up only at the fourth
// look, and the second answer stays unused because nothing is created again.
test.each([
  { says: 'yes', answers: [made], lists: [[]], created: 1, shown: 'Profile' },
  { says: 'no', answers: [failure(422)], lists: [[]], created: 1, shown: 'AdvertisingPreviewNew' },
  // The answer is lost, and the list tells what came of it.
  { says: 'nothing, but did it', answers: [failure()], lists: [[], [made]], created: 1, shown: 'Profile' },
  {
    says: 'nothing, and did it while nobody could look',
    answers: [failure(502)],
    lists: [[], failure(), [made]],
    taps: 2,
    created: 1,
    shown: 'Profile',
  },
  {
    says: 'nothing at first, and did nothing',
    answers: [failure(), made],
    lists: [[]],
    taps: 2,
    created: 2,
    shown: 'Profile',
  },
  {
    says: 'nothing, and is still at work at the next tap',
    answers: [failure(), made],
    lists: [[], [], [], [made]],
    taps: 2,
    created: 1,
    shown: 'Profile',
  },
])('pays once when the server says $says', async ({ answers, lists, taps = 1, created, shown }) => {
  const { form, sent, screens, answers: given } = await begin()
  // Hands out the values in turn and repeats the last one for good, so a row need not say how
  // often the list is read.
  const oneByOne = (values: unknown[]) => async () => (values.length > 1 ? values.shift() : values[0])
  // The arrays are copied because `shift` would otherwise empty the rows of the table.
  given.createAdsStory = oneByOne([...answers])
  given.getMyAdvertisingList = oneByOne([...lists])
  await preview(form)
  expect(screens().at(-1)).toBe('AdvertisingPreviewNew')
  for (let tap = 0; tap < taps; tap++) {
    // Two taps at the same moment have to count as one.
    const both = Promise.all([form.onCreate(), form.onCreate()])
    // Waiting for the promise alone would never end where the code pauses on a timer. The clock
    // therefore moves in steps of 100 ms until the form has finished sending.
    do await vi.advanceTimersByTimeAsync(100)
    while (form.sending)
    await both
  }
  expect(sent.filter(([name]) => name === 'createAdsStory')).toHaveLength(created)
  expect([screens().at(-1), form.sending]).toEqual([shown, false])
})

test('a hasty second tap on the way to the preview pays nothing', async () => {
  const { form, sent } = await begin()
  form.onContinue()
  // 400 ms are less than the 700 after which a tap is taken as meant for the preview.
  await vi.advanceTimersByTimeAsync(400)
  await form.onCreate()
  expect(sent.map(([name]) => name)).not.toContain('createAdsStory')
})

test('whoever changes an advertisement that was made unheard hears that the first one runs', async () => {
  const { form, sent, model, answers: given } = await begin()
  await preview(form)
  // The creation fails, and from then on the list fails too, so nothing tells the form whether it
  // has been paid for.
  given.createAdsStory = async () => {
    given.getMyAdvertisingList = failure()
    throw failure()
  }
  await form.onCreate()
  given.getMyAdvertisingList = [made]
  // The search goes by the name kept from the first attempt, not by the new one. It finds the
  // Buns, and no Cakes are created.
  form.nameField.setValue('Cakes')
  await form.onCreate()
  expect(sent.filter(([name]) => name === 'createAdsStory')).toHaveLength(1)
  expect(model.snacksCtrl.message).toMatch(/as you first sent it/)
})

// The video's id comes before the photo's. In the first row 31 is the photo from `begin`; in the
// second that photo is cleared, and the new upload stands alone.
test.each([
  { kind: 'video', files: ['32', '31'] },
  { kind: 'photo', files: ['32'] },
] as const)(
  'nothing is paid while the $kind is missing, and the button sends it again',
  async ({ kind, files }) => {
    const { form, answers: given } = await begin({
      uploadMedia4Advertising: failure(500),
      getVideoPreview4Advertising: { id: '33' },
    })
    if (kind === 'photo') form.clearThumbnail()
    await form[kind].send(film)
    expect(form.canContinue).toBe(false)
    given.uploadMedia4Advertising = { id: '32' }
    // With something unsent, the press sends it again instead of only explaining. The server now
    // accepts it, and the form can go on.
    form.explainMissing()
    await vi.advanceTimersByTimeAsync(0)
    expect([form.canContinue, form.adsStory?.mediaFileIds]).toEqual([true, files])
  },
)

test('points that were given since count after a press on the button that waits for them', async () => {
  const account = { id: 1, balance: 3500, currency: 'POINT' }
  const { form, model, answers: given } = await begin({ getUserCash4Ads: account })
  // At 3500 the price of 36 points is out of reach, and the advice stays on the screen. At 3600
  // the balance that the press fetches is enough, and the advice is hidden again.
  for (const balance of [3500, 3600]) {
    given.getUserCash4Ads = { ...account, balance }
    form.explainMissing()
    await vi.advanceTimersByTimeAsync(0)
    expect([form.canContinue, model.snacksCtrl.visible]).toEqual([balance === 3600, balance !== 3600])
  }
})

test('the video of a form that is closed asks for no cover in the next one', async () => {
  // Filled in when the frame of the video is asked for, which lets the test decide when that
  // answer arrives.
  let arrive = (_frame: object) => {}
  const { app, form, model } = await begin({
    uploadMedia4Advertising: { id: '32', filename: 'film.mp4' },
    getVideoPreview4Advertising: () => new Promise(resolve => (arrive = resolve)),
  })
  // Without a photo the form would ask for a cover as soon as the frame is there, so only its
  // being closed can prevent that.
  form.clearThumbnail()
  const sending = form.video.send(film)
  await vi.advanceTimersByTimeAsync(0)
  app.finishForm(form)
  app.navigateBack()
  await app.onCreateAdvertising(model.spaces.addFromApi(cafe))
  // By now the route shows another form, and the late frame must not open a dialog over it.
  arrive({ id: '33' })
  await sending
  expect(app.modal.isVisible).toBe(false)
})

test('a price that has changed meanwhile is shown before it is paid', async () => {
  const { form, sent, screens, answers: given, model } = await begin()
  await preview(form)
  // The user agreed to 36 points on the way to the preview. The check before paying finds 40 and
  // stops before anything is created.
  given.getAdvertisingPrice = price(4000)
  await form.onCreate()
  expect(sent.map(([name]) => name)).not.toContain('createAdsStory')
  expect([screens().at(-1), form.quote.price]).toEqual(['AdvertisingCreateScreen', 40])
  expect(model.snacksCtrl.message).toBe('The price has changed: 40 points')
  // Going on once more agrees to the 40 points, after which the same check lets the payment
  // through.
  await preview(form)
  await form.onCreate()
  expect(form.isCreated).toBe(true)
})

test('whoever comes back while it is paid for changes nothing about the price that was agreed', async () => {
  const { app, form, model, sent, answers: given } = await begin()
  await preview(form)
  // The price check takes 4000 ms, so the return to the form after 2000 falls into the middle of
  // it. The 5000 ms that follow leave room for an answer asked for on that return as well.
  given.getAdvertisingPrice = () => new Promise(answer => setTimeout(() => answer(price(3600)), 4000))
  const paying = form.onCreate()
  app.navigateBack()
  app.navigateBack()
  await vi.advanceTimersByTimeAsync(2000)
  await app.onCopyAdvertising(model.spaces.addFromApi(cafe), '9')
  await vi.advanceTimersByTimeAsync(5000)
  await paying
  expect(sent.filter(([name]) => name === 'createAdsStory')).toHaveLength(1)
  expect(model.snacksCtrl.message).toBe(strings('advertising.add.success'))
})

test('what was made unheard is not offered again to whoever did not wait to hear of it', async () => {
  const { app, form, model, screens, answers: given } = await begin()
  await preview(form)
  // Leaves the attempt uncertain: neither the creation nor the list tells what became of it.
  given.createAdsStory = async () => {
    given.getMyAdvertisingList = failure()
    throw failure()
  }
  await form.onCreate()
  for (const _ of ['preview', 'form']) app.navigateBack()
  // Each look at the list takes 2000 ms. The first opening is left after 1900, just before its
  // answer, and must not use up the news. The second one waits long enough, tells the user and
  // opens no form.
  given.getMyAdvertisingList = () => new Promise(answer => setTimeout(() => answer([made]), 2000))
  const open = () => app.onCopyAdvertising(model.spaces.addFromApi(cafe), '9')
  // Nobody is told who has gone elsewhere before the answer.
  void open()
  await vi.advanceTimersByTimeAsync(1900)
  app.navigateToNews()
  await vi.advanceTimersByTimeAsync(1900)
  void open()
  await vi.advanceTimersByTimeAsync(3000)
  expect(screens()).not.toContain('AdvertisingCreateScreen')
  expect(model.snacksCtrl.message).toMatch(/as you first sent it/)
})

test.each([
  { device: 'may not be asked', isAllowed: false, told: 'advertising.place.profile' },
  { device: 'takes too long', isAllowed: true, told: 'common.gps_connection.error' },
])('for their own page nobody pays whose device $device', async ({ isAllowed, told }) => {
  vi.spyOn(deviceLocation, 'isRefusedForGood').mockResolvedValue(false)
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(isAllowed)
  // A position that never comes stands for a device that takes too long. The application has to
  // give up by itself within the 2000 ms advanced below.
  vi.spyOn(deviceLocation, 'currentPosition').mockReturnValue(new Promise(() => {}))
  const { form, model, sent } = await begin()
  // Advertising for such a page is placed around the user, not around a stored address, so paying
  // has to ask the device first. The preview opens without a place.
  model.spaces.addFromApi({ id: '70', type: 'self_employed' })
  form.advertising.spaceId = '70'
  await preview(form)
  const paying = form.onCreate()
  await vi.advanceTimersByTimeAsync(2000)
  await paying
  expect(sent.map(([name]) => name)).not.toContain('createAdsStory')
  expect(model.snacksCtrl.message).toBe(strings(told))
})

test('nothing is shown around a place that nobody knows', async () => {
  const { form, model, screens } = await begin()
  // Zero for both coordinates counts as no place, so there is nothing to send and the preview
  // stays shut.
  model.spaces.get('5')?.setLocation({ latitude: 0, longitude: 0 })
  form.onContinue()
  expect(screens().at(-1)).toBe('AdvertisingCreateScreen')
  expect(model.snacksCtrl.message).toMatch(/address/)
})

test('the form waits for the place of a space that a list has shown without one', async () => {
  const { app, model, screens } = await begin({
    // The place arrives after 2000 ms. The checks at 1900 and 2100 lie on either side: first still
    // the profile, then the form.
    getSpace: () => new Promise(answer => setTimeout(() => answer({ ...cafe, id: '6' }), 2000)),
  })
  app.navigateBack()
  void app.onCreateAdvertising(model.spaces.addFromApi({ id: '6', type: 'community' }))
  await vi.advanceTimersByTimeAsync(1900)
  expect(screens().at(-1)).toBe('Profile')
  await vi.advanceTimersByTimeAsync(200)
  expect(screens().at(-1)).toBe('AdvertisingCreateScreen')
})

test('a copy begins as the earlier one was, and leaves that alone', async () => {
  // 5400 seconds are 1.5 hours and 2500 metres 2.5 km. The file with the upper-case extension has
  // to land as the video, as its id coming first in `mediaFileIds` shows.
  const before = {
    ...{ id: '9', name: 'Old', spaceId: '5', lifetime: 5400, radius: 2500 },
    ...{ mediaFiles: [{ id: '32', filename: 'film.MP4' }], previewFile: { id: '31', s3Url: '/31.jpg' } },
  }
  const { form, model } = await begin({}, before)
  expect([form.lifetimeInHours, form.radiusInKilometers, form.hasChanges]).toEqual([1.5, 2.5, false])
  expect(form.adsStory).toMatchObject({
    mediaFileIds: ['32', '31'],
    previewFileId: '31',
    lat: 55.7,
    lng: 12.6,
  })
  form.nameField.setValue('New')
  // The form edits a clone, so the advertisement in the list keeps its name.
  expect([form.hasChanges, model.myAdsList.get('9')?.name]).toEqual([true, 'Old'])
  form.nameField.setValue('Old')
  // The cover goes with the video. With neither left there is nothing to show, and the form is no
  // longer valid.
  form.clearVideo()
  expect([form.hasChanges, form.isValid]).toEqual([true, false])
})

test('for a community that has been deleted nothing is begun again', async () => {
  const { app, model, history } = await begin({}, { id: '9', name: 'Buns', archived: true })
  // Counted after `begin` has opened its own form, so that only a further screen would change the
  // number.
  const opened = history.length
  await app.onCopyAdvertising(model.spaces.addFromApi({ ...cafe, deleted: true }), '9')
  expect(history).toHaveLength(opened)
  expect(model.snacksCtrl.message).toBe(strings('space.deleted'))
})
