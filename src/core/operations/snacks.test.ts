/*
 * Checks that a tour, which counts as active once it has a route, swallows a passing message but
 * lets a lasting notice through.
 */
import { runInAction } from 'mobx'
import { expect, test } from 'vitest'
import { startApplication } from '../applicationForTests'

test('a message during a tour is dropped, but not a notice that lasts', () => {
  const { app, model } = startApplication()
  runInAction(() => {
    model.tour.route = 'Spaces'
  })
  app.showSnackMessage('Saved')
  expect(model.snacksCtrl.visible).toBe(false)
  app.showSnackMessageAlways('No network')
  expect(model.snacksCtrl.visible).toBe(true)
})
