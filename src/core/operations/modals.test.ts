/*
 * Drives the facade's modal operations in a started application and checks what is open before and
 * after something changes. The menu test replaces two renderers with ones that return plain
 * strings, so that an entry is recognised by what it renders. Each row of the table opens one
 * question and returns a function that changes the model underneath it. The shared body at the end
 * runs the two in that order and reads `modal.isVisible` after each.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { getMemberMenuItems } from '../../models/spacePage/getMemberMenuItems'
import { MembersList } from '../../models/spacePage/MembersList'
import type { SpaceMember } from '../../models/spaces/parts/SpaceMembers'
import { deviceInfo } from '../../platform/deviceInfo'
import { startApplication } from '../applicationForTests'

type Started = ReturnType<typeof startApplication>

/**
 * `deviceInfo` is one object that all modules share, and the first test overwrites its platform.
 * The value read here at load is put back after each test, or those that follow would run as iOS.
 */
const { platform } = deviceInfo
afterEach(() => void Object.assign(deviceInfo, { platform }))

test('a menu is a sheet on iOS and a dialog elsewhere; either tells once that it closed', () => {
  const { app } = startApplication()
  app.modalRenderers = {
    ...app.modalRenderers,
    menuModalRenderer: () => () => 'menu',
    bottomSheetMenuRenderer: () => () => 'sheet',
  }
  const shown = () => app.modal.entries.map(entry => [entry.render(entry), entry.type])
  const onHide = vi.fn()
  app.showMenuModal([], onHide)
  expect(shown()).toEqual([['menu', 'dialog']])
  Object.assign(deviceInfo, { platform: 'ios' })
  app.showMenuModal([], onHide)
  // The dialog is gone from the entries once the sheet is shown, so its `onHide` is due as well.
  // With the `hide()` below that makes two calls, one for each menu.
  expect(shown()).toEqual([['sheet', 'bottom']])
  app.modal.hide()
  expect(onHide).toHaveBeenCalledTimes(2)
})

const member = { id: 'm', role: 'member', status: 'accepted', user: { id: '2' } } as const
const owner = { id: 'o', role: 'owner', status: 'accepted', user: { id: '1' } } as const

test.each<[question: string, ask: (started: Started) => () => void]>([
  [
    'taking back a request to join',
    ({ app, model }) => {
      const membership = { ...member, status: 'processing' } as const
      app.askToCancelRequest(model.spaces.addFromApi({ id: '5', type: 'community', membership }))
      return () => app.updateSpaceMembershipStatus({ space_id: '5', status: 'accepted' })
    },
  ],
  [
    'leaving a community',
    ({ app, model }) => {
      const space = model.spaces.addFromApi({ id: '5', type: 'community', membership: member })
      app.askToLeaveSpace(space, true)
      return () => space.membership.clear()
    },
  ],
  [
    'removing a member',
    ({ model }) => {
      // The profile has the id of the owner's user, so the list is seen through the eyes of its
      // owner.
      model.profile.setFromApi({ id: '1' })
      const list = new MembersList(model, '5')
      list.syncFromApi([owner, member])
      getMemberMenuItems(list, list.get('m') as SpaceMember)
        .at(-1)
        ?.onPress()
      return () => list.syncFromApi([owner])
    },
  ],
  [
    'ending an advertisement',
    ({ app, model }) => {
      const ad = model.myAdsList.addFromApi({ id: '1' })
      app.askToEndAdvertising(ad)
      return () => ad.setFromApi({ id: '1', archived: true })
    },
  ],
])('the question about %s closes once others have settled it', (_, ask) => {
  const started = startApplication()
  const settle = ask(started)
  // Without this check a question that never opened would pass as one that has closed.
  expect(started.app.modal.isVisible).toBe(true)
  settle()
  expect(started.app.modal.isVisible).toBe(false)
})
