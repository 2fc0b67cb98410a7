/*
 * Drives the tours by the screens that come into sight and by steps on and back, and reads the
 * current step key and the saved counts to tell what was seen. Each test starts its own
 * application, where no tour counts as seen yet. The last test goes through navigation, because
 * leading back needs a place to return to.
 */
import { expect, test } from 'vitest'
import type { AppController } from '../../core/AppController'
import { startApplication } from '../../core/applicationForTests'
import { withNavigator } from '../../core/navigatorForTests'

const start = () => {
  const { app, model } = startApplication()
  return { app, model, tour: model.tour }
}

/** The steps that somebody sees who goes on to the end. */
const forwards = ({ tour }: ReturnType<typeof start>): string[] => {
  const seen: string[] = []
  // The loop begins at the current step, not at the first, and ends when onNext completes the tour
  // and the key turns empty.
  for (; tour.currentStepKey; tour.onNext()) seen.push(tour.currentStepKey)
  return seen
}

test('a tab shows its tour once, to whoever has seen it to its end or closed it', () => {
  const started = start()
  const { tour } = started
  tour.followScreen('Welcome')
  expect(tour.isActive).toBe(false)
  tour.followScreen('CommunityScreen')
  expect(forwards(started)).toEqual(['CommunityScreen-0', 'CommunityScreen-1', 'CommunityScreen-2'])
  tour.followScreen('Channels')
  tour.onClose()
  for (const screen of ['CommunityScreen', 'Channels']) {
    tour.followScreen(screen)
    expect(tour.isActive).toBe(false)
  }
  const saved = tour.serialize()
  // Closing counts like finishing: the number of steps is stored, 3 for the one tour and 1 for the
  // other.
  expect(saved).toMatchObject({ community_tour_done: 3, channel_tour_done: 1, news_tour_done: 0 })
  const restarted = start().tour
  restarted.load(saved)
  restarted.followScreen('CommunityScreen')
  expect(restarted.isActive).toBe(false)
})

test('another screen ends a tour, which begins anew with its tab', () => {
  const { tour } = start()
  tour.followScreen('CommunityScreen')
  tour.onNext()
  tour.followScreen('Space')
  expect(tour.isActive).toBe(false)
  tour.followScreen('CommunityScreen')
  expect(tour.currentStepKey).toBe('CommunityScreen-0')
})

test('a tour waits under a sheet, and for a user who is away', () => {
  const { app, model, tour } = start()
  tour.followScreen('CommunityScreen')
  tour.onNext()
  // The sheet only makes isActive false; route and step stay, so the tour goes on where it was.
  const sheet = app.modal.show(() => null)
  expect(tour.isActive).toBe(false)
  app.showSnackMessage('Saved')
  expect(model.snacksCtrl.message).toBe('Saved')
  app.modal.hide(sheet.id)
  expect(tour).toMatchObject({ isActive: true, currentStepKey: 'CommunityScreen-1' })
  model.appCtrl = { isAppInActiveStatus: false, destroy() {} } as AppController
  expect(tour.isActive).toBe(false)
})

test('the way forwards shows what the steps point at, and the way back undoes it', () => {
  const started = start()
  const { model, tour } = started
  // With a position all five steps can show; the next test sets none and sees only the first two.
  model.geoPosition.setPosition({ latitude: 60.17, longitude: 24.94 })
  tour.followScreen('Spaces')
  tour.onPrevious()
  expect(tour.currentStepKey).toBe('Spaces-0')
  tour.onNext()
  tour.onNext()
  expect([tour.currentStepKey, model.spacesScreenCtrl.viewMode]).toEqual(['Spaces-2', 'map'])
  tour.onPrevious()
  expect([tour.currentStepKey, model.spacesScreenCtrl.viewMode]).toEqual(['Spaces-1', 'list'])
  expect(forwards(started)).toEqual(['Spaces-1', 'Spaces-2', 'Spaces-3', 'Spaces-4'])
})

test('steps without anything to show are passed over, and the tour counts as seen', () => {
  const started = start()
  const { tour } = started
  tour.followScreen('Spaces')
  expect(forwards(started)).toEqual(['Spaces-0', 'Spaces-1'])
  tour.followScreen('MyNews')
  expect(forwards(started)).toEqual(['MyNews-0', 'MyNews-1', 'MyNews-2'])
  // Steps that were left out count too: two and three were shown, yet 5 is stored for both.
  expect(tour.serialize()).toMatchObject({ spaces_tour_done: 5, news_tour_done: 5 })
})

test('only a tour that the user has asked for leads back at its end, to where it was asked for', () => {
  const started = start()
  const { app, tour } = started
  withNavigator(started)
  app.navigate('TutorialsScreen')
  const list = app.place
  const replay = () => {
    // This has to come before the tab opens, because it remembers the current place as the one to
    // return to.
    tour.replayTour('SpaceProfileScreen')
    app.navigate('SpaceProfileScreen')
    tour.onNext()
  }
  replay()
  forwards(started)
  expect(app.place).toBe(list)

  replay()
  // Leaving ends the tour and forgets where it was asked for. Its count is still 0, so the tab
  // starts it again below, now as an ordinary tour.
  app.navigate('Support')
  expect(tour.isActive).toBe(false)
  app.navigate('SpaceProfileScreen')
  forwards(started)
  expect(app.place).not.toBe(list)
})
