/*
 * Drives a `VideoSoundController` through the phone's volume, the user's switch, advertisements
 * and calls, and checks what a listener would hear. Before each test `start` sets the phone to
 * 0.6, puts a new controller into the shared `sound` and waits until it has read that volume.
 * `heard` joins the muted flag and the volume into one number.
 */
import { beforeEach, expect, test } from 'vitest'
import { startApplication } from '../../core/applicationForTests'
import { setSystemVolume, systemVolume } from '../../platform/volume/index.web'
import { VideoSoundController } from './VideoSoundController'

let sound: VideoSoundController
const start = async (volume: number) => {
  setSystemVolume(volume)
  const { model } = startApplication()
  model.setAppController()
  sound = new VideoSoundController(model)
  await systemVolume.get()
  return model
}
beforeEach(() => start(0.6))

const heard = () => (sound.soundMuted ? 0 : sound.volume)

test('videos begin without sound, and whoever turns the volume up wants to hear them', () => {
  expect(heard()).toBe(0)
  setSystemVolume(0.7)
  expect(heard()).toBe(0.7)
  setSystemVolume(0)
  expect(heard()).toBe(0)
})

test('the switch brings back the volume that there was', () => {
  sound.toggleSoundMuted(false)
  expect(heard()).toBe(0.6)
  sound.toggleSoundMuted(true)
  expect(heard()).toBe(0)
  sound.toggleSoundMuted(false)
  expect(heard()).toBe(0.6)
})

test('on a silent phone the switch makes it a little louder', async () => {
  await start(0)
  sound.toggleSoundMuted(false)
  expect([heard(), await systemVolume.get()]).toEqual([0.1, 0.1])
})

test('advertisements are heard unless the user has said otherwise', () => {
  sound.checkForMuteAndVolumeAndSetMutedOff()
  expect(heard()).toBe(0.6)
  // Switching off sets `volume` to 0, and the advertisement check turns sound on only when it is
  // not 0.
  sound.toggleSoundMuted(true)
  sound.checkForMuteAndVolumeAndSetMutedOff()
  expect(heard()).toBe(0)
})

test('whoever is in a call hears the other side, and a video only if they switch it on', async () => {
  const { callServiceController } = await start(0.6)
  callServiceController.isActiveCall = true
  setSystemVolume(0.8)
  sound.checkForMuteAndVolumeAndSetMutedOff()
  expect(heard()).toBe(0)
  sound.toggleSoundMuted(false)
  // The phone's 0.8 changed `volume` alone. The switch returns to `initialVolume`, still 0.6 from
  // the start.
  expect(heard()).toBe(0.6)
})

test('a controller that has ended hears nothing any more, even if it had only begun', async () => {
  const model = await start(0.6)
  const brief = new VideoSoundController(model)
  brief.destroy()
  sound.destroy()
  await systemVolume.get()
  setSystemVolume(0.9)
  // `brief` ended before its first reading came and stays at 0, while `sound` had read 0.6 and
  // misses the 0.9.
  expect([brief.volume, sound.volume]).toEqual([0, 0.6])
})
