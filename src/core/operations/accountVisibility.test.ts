import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Space } from '../../models/spaces/Space'
import { deviceLocation } from '../../platform/location'
import { startApplication } from '../applicationForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const start = (position = { latitude: 60, longitude: 24 }) => {
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'watch').mockReturnValue(() => {})
  vi.spyOn(deviceLocation, 'currentPosition').mockImplementation(
    () => new Promise(resolve => setTimeout(() => resolve(position), 1000)),
  )
  const started = startApplication()
  started.model.profile.setFromApi({ id: '1', profile_space_id: '5' })
  started.model.profile.setSpace(new Space({ id: '5', type: 'self_employed' }))
  return started
}

test('a position that comes late closes the sheet that waited for it, and none opened since', async () => {
  const { app, model } = start()
  app.openProfileVisibleInMapModal()
  void app.onMakeProfilePublicAlways()
  await vi.advanceTimersByTimeAsync(1000)
  expect([app.modal.isVisible, model.profile.isVisibleInMap]).toEqual([false, true])

  void app.onMakeProfilePublicTemporary()
  app.showPointsInfoModal()
  await vi.advanceTimersByTimeAsync(1000)
  expect([app.modal.isVisible, model.profile.publicProfileTimer.currentSeconds]).toEqual([true, 1200])
})

test('without a position nobody is shown, and there is nothing to choose from', async () => {
  const { app, model, sent } = start({ latitude: 0, longitude: 0 })
  void app.onChangePublicSelectorWithLocationCheck()
  await vi.advanceTimersByTimeAsync(1000)
  expect(app.modal.isVisible).toBe(false)
  app.openProfileVisibleInMapModal()
  void app.onMakeProfilePublicAlways()
  await vi.advanceTimersByTimeAsync(1000)
  expect([app.modal.isVisible, model.profile.isVisibleInMap, sent]).toEqual([true, false, []])
})
