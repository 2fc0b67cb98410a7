/*
 * Checks when marker pictures are made, looked up on the device and handed to the map. The
 * platform's cut and exists are spied on, so their call counts tell what work was really done.
 */
import { autorun } from 'mobx'
import { afterEach, expect, test, vi } from 'vitest'
import { startApplication } from '../../core/applicationForTests'
import { files } from '../../platform/files'
import { pictures } from '../../platform/pictures'

const cut = vi.spyOn(pictures, 'cut')
const exists = vi.spyOn(files, 'exists')
afterEach(() => void vi.resetAllMocks())

const start = () => {
  const { cachedPicsList } = startApplication().model
  const make = () => cachedPicsList.make('https://a/1.jpg')
  const find = () => cachedPicsList.find('https://a/1.jpg')
  return { cachedPicsList, make, find }
}

test('a picture is made once, however often the map asks, and after a failure again', async () => {
  const { cachedPicsList, make, find } = start()
  // A failed attempt must take the address out of the known ones again, or the next call would
  // return without trying.
  cut.mockRejectedValueOnce(new Error('offline'))
  await make()
  expect(find()).toBeUndefined()

  exists.mockResolvedValue(true)
  cut.mockResolvedValue({ url: '/pins/1.png', width: 52, height: 52, size: 9 })
  // The second call finds the address known while the first is still at work. With the failed
  // attempt before, that makes two cuts in all.
  await Promise.all([make(), make()])
  await make()
  expect(cut).toHaveBeenCalledTimes(2)
  expect(find()).toBe('/pins/1.png')
  expect(cachedPicsList.uriList).toEqual({ '/pins/1.png': '/pins/1.png' })
})

test('a file that the system has removed is made again, and no file is looked at twice', async () => {
  const { cachedPicsList, make, find } = start()
  cachedPicsList.load({ 'https://a/1.jpg': '/pins/1.png', 'https://a/2.jpg': '/pins/2.png' })
  expect(find()).toBe('/pins/1.png')
  // Loading trusts the saved paths; a file is looked at only when its picture is asked for.
  expect(exists).not.toHaveBeenCalled()

  exists.mockImplementation(async path => path === '/pins/2.png')
  cut.mockRejectedValueOnce(new Error('offline'))
  await make()
  // The removal is handed over only after the 150 milliseconds in which changes are gathered, and
  // this test runs on real time.
  await vi.waitFor(() => expect(find()).toBeUndefined())
  cut.mockResolvedValue({ url: '/pins/3.png', width: 52, height: 52, size: 9 })
  for (const address of ['https://a/1.jpg', 'https://a/2.jpg', 'https://a/2.jpg'])
    await cachedPicsList.make(address)
  // One look for each address: the first has lost its path by its second attempt, and the other is
  // known after its first.
  expect(exists).toHaveBeenCalledTimes(2)
  expect(cachedPicsList.serialize()).toEqual({
    'https://a/1.jpg': '/pins/3.png',
    'https://a/2.jpg': '/pins/2.png',
  })
})

test('pictures that are made one after the other draw the map anew a few times, not once for each', async () => {
  vi.useFakeTimers()
  const { cachedPicsList } = start()
  const draw = vi.fn(() => cachedPicsList.uriList)
  const stop = autorun(draw)
  let made = 0
  cut.mockImplementation(async () => {
    await new Promise(done => setTimeout(done, 10))
    return { url: `/pins/${++made}.png`, width: 52, height: 52, size: 9 }
  })
  // Not awaited, because the promises settle only once the fake clock moves on.
  for (let id = 0; id < 200; id++) void cachedPicsList.make(`https://a/${id}.jpg`)
  await vi.advanceTimersByTimeAsync(1000)
  stop()
  vi.useRealTimers()
  expect(Object.keys(cachedPicsList.uriList)).toHaveLength(200)
  // Changes within 150 milliseconds arrive as one new map, so 200 pictures cause only a handful of
  // draws. The count includes the first run of autorun.
  expect(draw.mock.calls.length).toBeLessThan(7)
})
