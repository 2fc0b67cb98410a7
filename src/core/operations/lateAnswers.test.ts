/*
 * Holds back the answer to one request, lets the user move on, then releases it and looks at what
 * is still open. A table describes the changes under test by the request they send, the screens
 * they need and how many of these the answer closes. Two parametrised tests run through that
 * table, once with a new screen on top and once after going back; the remaining tests cover
 * repeated deletion and the lifetime of questions and sheets. Timers are real here, so promises
 * get their turn through short waits.
 */
import { expect, test } from 'vitest'
import type { Requests } from '../../api/requests'
import type { BrandAmbassadorForm } from '../../models/chats/BrandAmbassadorForm'
import type { SpaceAdminForm } from '../../models/chats/SpaceAdminForm'
import type { ComplaintForm } from '../../models/complaints/ComplaintForm'
import { SupportForm } from '../../models/complaints/SupportForm'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import type { MessageForm } from '../../models/kit/MessageForm'
import { AppScreens } from '../AppScreens'
import { failure, startApplication } from '../applicationForTests'
import { withNavigator } from '../navigatorForTests'

/**
 * A refusal is handed over like an ordinary answer; the details name the field that was refused.
 */
const taken = Object.assign(failure(422), { details: { brand_id: 'has already been taken' } })
const member = { id: 'm', role: 'member', status: 'accepted' } as const

const start = (slow: keyof Requests, answer: unknown) => {
  // Does nothing until the slow request has been made, which puts the real one here.
  let release = () => {}
  const started = startApplication({
    getSpace: { id: '5', type: 'community' },
    getUserComplaints: [],
    // Stands last, so that it replaces the entry above when `slow` is `getSpace`. A repeated
    // request would overwrite `release`, leaving the earlier one unanswered.
    [slow]: () => new Promise(resolve => (release = () => resolve(answer))),
  })
  const { app, model, sent } = started
  const { entries } = withNavigator(started)
  let question: ConfirmModalConfig | undefined
  // Draws nothing and keeps the configuration, so that `confirm` can press the button later.
  const confirmRenderer = (_modal: unknown, config: ConfirmModalConfig) => {
    question = config
    return () => null
  }
  // Renderers other than the confirmation yield an empty sheet, so no real component is needed.
  app.modalRenderers = new Proxy(app.modalRenderers, {
    get: (_, name) => (name === 'confirmRenderer' ? confirmRenderer : () => () => null),
  })
  const settle = () => new Promise(resolve => setTimeout(resolve))
  return {
    app,
    space: model.spaces.addFromApi({ id: '5', type: 'community', is_banned: true, membership: member }),
    screens: () => entries().map(({ name }) => name),
    confirm: () => {
      // Presses the latest question. Where none has been asked since, the former one is confirmed
      // again.
      app.modal.hide()
      question?.onConfirm?.()
    },
    isSent: () => sent.filter(([name]) => name === slow).length,
    answer: async () => {
      // The request has to be out before it can be released; the second wait lets its consequences
      // run.
      await settle()
      release()
      await settle()
    },
  }
}
type Started = ReturnType<typeof start>

interface Change {
  sends: keyof Requests
  answer?: unknown
  /** The screens that it needs, of which its answer closes the last ones. */
  on: (started: Started) => void
  /**
   * Counted from the top of what `on` has opened; 0 where the screens stay.
   */
  closes: number
  begin: (started: Started) => unknown
}

const page = ({ app }: Started) => app.navigateToTab(AppScreens.Space, { spaceId: '5' }, '5')
/** That of the screen on top. */
const formOf = <Form>({ app }: Started): Form => {
  const params: object = app.model.appCtrl?.currentRoute?.params ?? {}
  return (params as { form: Form }).form
}

const written = <Form extends MessageForm>(started: Started): Form => {
  const form = formOf<Form>(started)
  form.setMessage('It is broken')
  return form
}

const changes: Record<string, Change> = {
  'the deletion of a space, from its page': {
    sends: 'deleteSpace',
    // Opens two screens, the page and its editor, and both go with the space.
    on: started => {
      page(started)
      started.app.navigateToEditSpaceScreen(started.space, true)
    },
    closes: 2,
    begin({ app, confirm }) {
      app.askToDeleteSpace('5', true)
      confirm()
    },
  },
  'leaving a blocked community': {
    sends: 'leaveSpace',
    on: page,
    closes: 1,
    begin({ app, space, confirm }) {
      app.askToLeaveSpace(space, true)
      confirm()
    },
  },
  'a complaint': {
    sends: 'createComplaint',
    answer: { id: 'c' },
    on: ({ app }) => app.navigateToSpaceComplaintScreen('5', { screen: AppScreens.Spaces }),
    closes: 1,
    begin: started => formOf<ComplaintForm>(started).send(),
  },
  'a letter to the support service': {
    sends: 'createSupportRequest',
    on: ({ app }) => app.navigateToSupport(),
    closes: 1,
    begin: started => written<SupportForm>(started).onCreate(),
  },
  'a letter to administrators': {
    sends: 'createSpaceAdministrationRequest',
    answer: { getstream_channel_id: 'admins' },
    on: ({ app, space }) => app.navigateToSpaceAdministrationRequest(space),
    closes: 1,
    begin: started => started.app.sendRequestForm(written<SpaceAdminForm>(started)),
  },
  'a request that is open already': {
    sends: 'createBrandAmbassadorRequest',
    answer: taken,
    on: ({ app }) => app.navigateToBrandAmbassadorRequest({ authorSpaceId: '1', brandId: '2' }),
    closes: 0,
    // The server refuses this one, so the form stays open with what was written.
    begin: started => started.app.sendRequestForm(written<BrandAmbassadorForm>(started)),
  },
  'a repost': {
    sends: 'createRepost',
    on: ({ app }) => app.navigate(AppScreens.SingleNewsScreen),
    closes: 0,
    begin({ app }) {
      // The repost starts from a sheet instead of a screen of its own, and its answer must not
      // close a later sheet.
      app.modal.show(() => null)
      return app.makeRepost('p', '5')
    },
  },
}
const cases = Object.entries(changes)

test.each(cases)('the late answer to %s leaves alone what has opened since', async (_, change) => {
  const started = start(change.sends, change.answer)
  const { app, screens, answer } = started
  change.on(started)
  const before = screens()
  // Not awaited: the answer is still held back, so waiting here would never end.
  change.begin(started)
  app.navigate(AppScreens.FeedBack)
  const sheet = app.modal.show(() => null)
  await answer()
  // The deletion starts from three screens and closes 2, which leaves the first of them with
  // FeedBack on top.
  expect(screens()).toEqual([...before.slice(0, before.length - change.closes), AppScreens.FeedBack])
  expect(app.modal.isShown(sheet)).toBe(true)
})

test.each(cases)('the late answer to %s closes nothing for whoever has gone back', async (_, change) => {
  const started = start(change.sends, change.answer)
  const { app, screens, answer } = started
  app.navigate(AppScreens.FeedBack)
  change.on(started)
  change.begin(started)
  // FeedBack lies below the screens of the change. With four screens and FeedBack at 1, going back
  // 4 - 1 - 1 = 2 steps uncovers it.
  const depth = screens().indexOf(AppScreens.FeedBack)
  app.navigateBack(screens().length - 1 - depth)
  const sheet = app.modal.show(() => null)
  await answer()
  expect(screens()).toEqual([AppScreens.BottomBar, AppScreens.FeedBack])
  expect(app.modal.isShown(sheet)).toBe(true)
})

test('a space that is being deleted is not deleted again, and closes no more than its own screens', async () => {
  const started = start('deleteSpace', undefined)
  const { app, screens, isSent, answer } = started
  app.navigate(AppScreens.FeedBack)
  const { on, begin } = changes['the deletion of a space, from its page'] as Change
  on(started)
  begin(started)
  expect(app.model.deletions.has('5')).toBe(true)
  // Confirms a second time while the first deletion is on its way; `deletions` holds the id until
  // the answer has come.
  begin(started)
  await answer()
  expect(isSent()).toBe(1)
  expect(screens()).toEqual([AppScreens.BottomBar, AppScreens.FeedBack])
  expect(app.model.deletions.has('5')).toBe(false)
})

test('a question closes with its screen, and once there is nothing left to ask', () => {
  const { app } = start('getSpace', undefined)
  const letter = new SupportForm()
  app.navigate(AppScreens.Support, { form: letter })
  // Taken while the letter is on top, so it leaves that screen, and the question asked there has
  // to go too.
  const leave = app.leaverOfCurrent()
  app.askBeforeReset('common.edit.reset', () => app.navigateBack())
  leave()
  expect(app.modal.isVisible).toBe(false)

  letter.setMessage('Half a')
  // The last argument says how long the question makes sense. Emptying the message turns
  // `hasChanges` false, which closes it without an answer.
  app.askBeforeReset(
    'common.edit.reset',
    () => {},
    () => letter.hasChanges,
  )
  expect(app.modal.isVisible).toBe(true)
  letter.setMessage('')
  expect(app.modal.isVisible).toBe(false)
})

test('a sheet about the whole application stays on every screen', () => {
  const { app } = start('getSpace', undefined)
  // Unlike the questions above, this sheet does not belong to the screen it was opened on.
  app.showAppUpdateModal('important')
  app.navigate(AppScreens.FeedBack)
  expect(app.modal.isVisible).toBe(true)
})
