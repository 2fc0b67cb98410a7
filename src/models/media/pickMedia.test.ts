/*
 * Checks the empty result, the message and the log entry that a pick without media leaves behind.
 */
import { expect, test } from 'vitest'
import { startApplication } from '../../core/applicationForTests'
import { usableMedia } from './pickMedia'

test('a camera that fails is told to the user and to the request log, and a pick that was given up to nobody', async () => {
  const { model } = startApplication()
  // This comes first because both picks share one model, and the failure below leaves its traces
  // there. An empty list passes the limits, so nothing is shown.
  expect(await usableMedia('Post', 'Gallery', Promise.resolve(undefined))).toEqual([])
  expect([model.snacksCtrl.message, model.logsCtrl.requests]).toEqual(['', []])
  expect(await usableMedia('Post', 'Camera', Promise.reject(new Error('no lens')))).toEqual([])
  expect(model.snacksCtrl.message).toBe('An error has occurred')
  expect(model.logsCtrl.requests).toMatchObject([
    {
      name: 'SelectFromCamera',
      group: 'AddMediaFromCameraInPost',
      step: 'SelectFromCamera.selectMedia',
      details: expect.stringContaining('no lens'),
    },
  ])
})
