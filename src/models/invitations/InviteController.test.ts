/*
 * Feeds link parameters to the invitation controller and checks what it then holds and which
 * requests went out.
 */
import { expect, test } from 'vitest'
import { startApplication } from '../../core/applicationForTests'

const opened = { '+clicked_branch_link': true }

// An invitation needs a `userId` beside its space or post, and without the clicked flag the whole
// link is ignored.
test.each([
  [{ ...opened, spaceId: 7, userId: '2', isProfile: 'true' }, ['spaceInviteData'], ['getPublicSpace']],
  [{ ...opened, newsId: '3', userId: '2' }, ['newsInviteData'], []],
  [{ ...opened, referrerCode: 'abc' }, ['referrerCode'], ['sendReferralOnStartApp']],
  [{ ...opened, spaceId: '7' }, [], []],
  [{ spaceId: '7', userId: '2', referrerCode: 'abc' }, [], []],
])('the link %j brings %j', (params, brought, requests) => {
  const { model, sent } = startApplication()
  model.inviteCtrl.processBranchParams(params)
  // A second link with the code alone must neither drop the invitation held nor send the referral
  // twice.
  model.inviteCtrl.processBranchParams({ ...opened, referrerCode: model.inviteCtrl.referrerCode })
  const { spaceInviteData, newsInviteData, referrerCode } = model.inviteCtrl
  const held = { spaceInviteData, newsInviteData, referrerCode }
  expect(Object.entries(held).flatMap(([name, value]) => (value ? [name] : []))).toEqual(brought)
  expect(sent.map(([name]) => name)).toEqual(requests)
})
