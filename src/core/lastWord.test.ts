/*
 * Checks that the application and the server agree on the outcome of a user's change, whatever
 * happens while the request is on its way. `changes` holds the things a user can do, `between` the
 * disturbances, and the first table test runs their combinations against a test backend. A case
 * finds its thing, lets everything settle, sets the rule for the answer, presses, waits until the
 * request has arrived and then disturbs it. In the end what the server holds and what the screen
 * shows are compared with the expected value, and an outcome that did not come about must have
 * been told to the user. The second table test ends the application in the middle of a request and
 * starts another from the file it left.
 */
import { autorun } from 'mobx'
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { State } from '../../backend/state.ts'
import { startClient } from '../api/clientForTests'
import type { ConfirmModalConfig } from '../models/kit/ConfirmModalConfig'
import type { ModalMenuItem } from '../models/kit/ModalMenuItem'
import type { SpaceJoinController } from '../models/chats/SpaceJoinController'
import type { Decision } from '../models/chats/requestChatRules'
import type { ContactCreateForm } from '../models/contacts/ContactCreateForm'
import { pictures } from '../platform/pictures'
import type { AdsCreateOrEditForm } from '../models/advertising/AdsCreateOrEditForm'
import type { ProfileEditForm } from '../models/account/ProfileEditForm'
import { deviceLocation } from '../platform/location'
import { strings } from '../translations'
import { AppScreens } from './AppScreens'
import { core, openForm, sentForms } from './operations/sentFormsForTests'
import { spinningIn } from './spinningForTests'

const client = await startClient()
// What reads the backend's address waits until there is one.
const { bootstrapApplication } = await import('./bootstrappedForTests')
const { startNavigator } = await import('./navigatorForTests')
const { confirmDeletion } = await import('../components/feed/postActions')
const { showCommentMenu } = await import('../components/feed/comments/commentActions')
const { CommentsController } = await import('../models/feed/CommentsController')
const { MembersList } = await import('../models/spacePage/MembersList')
const { getMemberMenuItems } = await import('../models/spacePage/getMemberMenuItems')
const { IdentityProviders } = await import('../api/ServerTypes')
const { ProviderBinding } = await import('../models/account/ProviderBinding')
const { PostCreateOrEditForm } = await import('../models/feed/PostCreateOrEditForm')
const { CreateHighlightForm } = await import('../models/stories/CreateHighlightForm')
const { News } = await import('../models/feed/News')
const { Highlight } = await import('../models/stories/Highlight')
const { StatusForm } = await import('../models/spacePage/StatusForm')

beforeEach(() => {
  vi.spyOn(deviceLocation, 'isAvailable').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'currentPosition').mockResolvedValue({ latitude: 55.68, longitude: 12.57 })
  vi.spyOn(pictures, 'measure').mockResolvedValue({ width: 1, height: 1 })
  // Returning the promise makes the runner wait for the reset, so that no test begins on the data
  // of the one before.
  return client.reset()
})
/**
 * Replaced by each `start`, so it ends the latest application. The restart test calls it by hand
 * between its two runs, and the hook below then ends the second one.
 */
let ended = () => {}
afterEach(() => ended())
afterAll(() => client.stop())

const matches = (pattern: string, path: string): boolean =>
  new RegExp(`^${pattern.replaceAll('*', '.*')}$`).test(path)

const social = '/services/social/v1'

/** Emma's application, with what an earlier run has left. */
const start = async (state?: object) => {
  // Begins with the canned answers and the simple navigator of the bootstrap. Both are exchanged
  // further down, once the application exists, for the real client and for a navigator whose
  // entries `screens` reads.
  const started = await bootstrapApplication({
    state: state ?? { installTime: 1, session: {}, profile: { id: '1', verified: true } },
    accessToken: 'owner-token',
  })
  const { app, model } = started
  ended = () => {
    app.epoch.end()
    app.dispose()
  }
  // Has to come before navigation is declared ready, so that what the application asks from then
  // on goes to the backend. The error handler belongs to the client and is therefore set again for
  // each new application.
  app.api = client.api
  client.api.setErrorHandler(app.onApiError)
  model.setNavigationReady()
  // The first screen is still recorded by the navigator of the bootstrap. The other one takes over
  // after that, and `started.screens` is not asked again.
  await vi.waitFor(() => expect(started.screens().at(-1)).toBe('Spaces'), 5000)
  const { navigation, entries } = startNavigator(() => app.followScreens())
  model.appCtrl?.setNavigationRef({ current: navigation })
  let question: ConfirmModalConfig | undefined
  let items: readonly ModalMenuItem[] = []
  // Draws nothing and keeps the question, so that `confirm` can answer it later as the user would.
  // The menus below do the same with their rows.
  const confirmRenderer = (_modal: unknown, config: ConfirmModalConfig) => {
    question = config
    return () => null
  }
  const menu = (_modal: unknown, rows: ModalMenuItem[]) => {
    items = rows
    return () => null
  }
  const known: Record<string, unknown> = {
    confirmRenderer,
    menuModalRenderer: menu,
    bottomSheetMenuRenderer: menu,
  }
  // Any other modal gets a renderer that draws nothing, so a row may open one without the test
  // having to know its name.
  app.modalRenderers = new Proxy(app.modalRenderers, {
    get: (_, name) => known[String(name)] ?? (() => () => null),
  })
  await app.getProfile()
  // Several rows use the user's own space without waiting for it, such as the ones that make the
  // profile private or publish a post.
  await vi.waitFor(() => expect(model.profile.space).toBeDefined(), 5000)
  return {
    app,
    model,
    written: started.written,
    screens: () => entries().map(({ name }) => name),
    /** Presses the row of the menu that is open. */
    choose(title: string) {
      const row = items.find(item => item.title === title)
      if (!row) throw new Error(`The menu has no "${title}", but ${items.map(item => item.title).join(', ')}`)
      // Emptied before the press, because the press may open another menu, whose rows must stay.
      items = []
      row.onPress()
    },
    /** Presses the button that confirms, if there is a question. */
    confirm() {
      // Without a visible question this does nothing, so a row may call it after any press, also
      // after a second one that was ignored and asked nothing.
      if (!app.modal.isVisible || !question) return
      // The question closes before its action runs, and a modal that the action opens is not
      // hidden with it.
      app.modal.hide()
      question.onConfirm?.()
      question = undefined
    },
  }
}
type Started = Awaited<ReturnType<typeof start>>

interface Change<Thing = unknown> {
  /** What is changed, with what the user sees of it. */
  find(started: Started): Promise<Thing>
  /**
   * May be called again on the same thing while the first request is still under way, so it must
   * bear repetition. What it returns is awaited by the restart test.
   */
  press(started: Started, thing: Thing): unknown
  /**
   * The method and a pattern for the path, with one blank between them, at which the tests split
   * it.
   */
  request: `${string} /${string}`
  /** What the server holds, and what the application shows. They agree. */
  held(state: State): unknown
  /**
   * Undefined stands for "nothing to see here": the test then puts in the value it expects, and
   * the server's side alone is compared.
   */
  shown(started: Started, thing: Thing): unknown
  /**
   * Both `held` and `shown` must give this before the press and `to` after a success, so the two
   * functions have to speak in the same values.
   */
  from: unknown
  to: unknown
  /** A press does the contrary of the last one, and what it shows says all. */
  isToggle?: boolean
  /** What was not answered stays in its form, for another try. */
  isForm?: boolean
  /** So many screens of its own, if more than that of its form. */
  closes?: number
  /** Nothing stays open. */
  isEnd?: boolean
  /** Where it tells of a refusal, if not in a message. */
  says?(thing: Thing): string
  /** Others are not to read what was given up. */
  isWithdrawn?: boolean
  /**
   * How the user gives the form up. A row without it is left out of the column that resets, and
   * elsewhere goes back by the ordinary way.
   */
  back?(started: Started, thing: Thing): unknown
}
/**
 * Lets rows about different things share one record. Within a row the type is still inferred from
 * `find`, so `press` and `shown` are checked against it before it is dropped here.
 */
const change = <Thing>(row: Change<Thing>): Change => row as unknown as Change

const OWN_POST = '1037'
const OTHER_POST = '1007'
const OWN_COMMENT = 500025
const PLACE = '157'
/**
 * Posts and comments share one list of likes, told apart by their content id alone, which is a
 * string; a comment's numeric id must be converted first.
 */
const likes = (state: State, id: string) =>
  state.likes.filter(({ content_id, user_id }) => content_id === id && user_id === '1').length

/**
 * Throws where nothing is found. Inside `vi.waitFor` this means "try again", elsewhere it fails
 * the test with a plain message.
 */
const there = <T>(thing?: T | null): T => {
  if (!thing) throw new Error('It is not there')
  return thing
}
/**
 * The controller is handed on with the comment, since editing, deleting and counting go through
 * its list. Waiting for the entry makes sure that the list has been loaded.
 */
const findComment = async ({ app, model }: Started) => {
  const post = await app.getSinglePost(OTHER_POST)
  const ctrl = new CommentsController(model, post.id)
  await app.getEntityComments(post.id)
  const comment = await vi.waitFor(() => there(ctrl.list.get(String(OWN_COMMENT))))
  return { post, ctrl, comment }
}
/**
 * Also opens the page of the community, so a row that goes back has a screen of its own to leave.
 */
const findSpace = (id: string) => async ({ app }: Started) => {
  const space = await app.getSpace(id)
  if (!space) throw new Error('no space')
  app.navigateToTab(AppScreens.Space, { spaceId: id }, id)
  return space
}
/**
 * Undefined when the user has no membership there, which is what the rows for joining begin with
 * and the row for leaving ends with.
 */
const membershipIn = (id: string) => (state: State) =>
  state.memberships.find(({ space_id, user_id }) => space_id === id && user_id === '1')?.status
const roleOf = (id: string) => (state: State) => state.memberships.find(one => one.id === id)?.role
const findMember = (id: string) => async ({ app, model }: Started) => {
  await app.getSpace(PLACE)
  // The list must be the same one that the menu acts on: `shown` reads the role from it after the
  // press.
  const list = new MembersList(model, PLACE)
  await app.getSpaceMembers(list)
  const member = list.get(id)
  if (!member) throw new Error('no member')
  return { list, member }
}
/**
 * Makes a row out of one entry of a member's menu. Its `id` is that of the membership, by which
 * both the server's state and the list are searched.
 */
const member = (title: string, row: Pick<Change, 'request' | 'held' | 'from' | 'to'>, id = '157001') =>
  change({
    ...row,
    find: findMember(id),
    press(started, { list, member }) {
      // A second press may find that the entry is no longer offered, and then does nothing. If it
      // were absent at the first press, no request would arrive and the wait for it would fail.
      const item = getMemberMenuItems(list, member).find(each => each.title === strings(title))
      item?.onPress()
      started.confirm()
    },
    shown: (_, { list }) => list.get(id)?.role,
  })
const request = (decide: 'onApprove' | 'onDecline', to: string) =>
  change({
    async find({ app, model }) {
      await app.getSpaceJoinRequests()
      const found = model.spaceJoinRequests.list.find(({ id }) => id === '157028')
      if (!found) throw new Error('no request')
      return found
    },
    press: ({ model }, found) => model.spaceJoinRequests[decide](found),
    request: `PATCH ${core}/spaces/*/memberships/*`,
    // Asks whether the request is still pending, to match its presence in the list on the screen.
    // Approving and declining both end this, and are told apart by the method called on the list.
    held: state => state.memberships.find(({ id }) => id === '157028')?.status === 'processing',
    shown: ({ model }) => model.spaceJoinRequests.ids.includes('157028'),
    from: true,
    to: false,
  })

const changes: Record<string, Change> = {
  'a post is deleted': change({
    find: ({ app }) => app.getSinglePost(OWN_POST),
    press(started, item) {
      confirmDeletion({
        item,
        onDeletePost: started.app.deletePost,
        onRepost() {},
        backTo: { screen: AppScreens.Spaces },
      })
      started.confirm()
    },
    request: `DELETE ${core}/posts/*`,
    held: ({ posts }) => posts.some(({ id }) => id === OWN_POST),
    shown: (_, post) => !post.isGone,
    from: true,
    to: false,
  }),
  'a post is liked': change({
    find: ({ app }) => app.getSinglePost(OTHER_POST),
    // A press on a liked post would take the like away. While the first one is under way, however,
    // a second press is expected to change nothing: the table still ends with true.
    press: ({ app }, post) => app.setLike4Post(post),
    request: `POST ${core}/social/likes/like`,
    held: state => likes(state, OTHER_POST) > 0,
    shown: (_, post) => post.liked,
    from: false,
    to: true,
    isToggle: true,
  }),
  'a comment is deleted': change({
    find: findComment,
    press(started, { comment, ctrl }) {
      showCommentMenu(comment, ctrl)
      started.choose('Delete')
      started.confirm()
    },
    request: `POST ${social}/remove-comment`,
    held: ({ comments }) => comments.find(({ comment_id }) => comment_id === OWN_COMMENT)?.is_deleted,
    shown: (_, { comment }) => comment.isDeleted,
    from: false,
    to: true,
  }),
  'a comment is edited': change({
    find: findComment,
    press(_, { comment, ctrl }) {
      // On a second press the comment is already being edited, and opening it again is skipped.
      if (!ctrl.isEdit) ctrl.onMessageEdit(comment)
      ctrl.setMessage('Tea?')
      return ctrl.onCommentUpdate()
    },
    request: `POST ${social}/edit-comment`,
    held: ({ comments }) => comments.find(({ comment_id }) => comment_id === OWN_COMMENT)?.comment,
    shown: (_, { comment }) => comment.message,
    from: 'Thank you for organising this.',
    to: 'Tea?',
  }),
  'a comment is liked': change({
    find: findComment,
    press: ({ app }, { comment }) => app.setEntityLike(comment),
    request: `POST ${social}/like`,
    held: state => likes(state, String(OWN_COMMENT)) > 0,
    shown: (_, { comment }) => comment.liked,
    from: false,
    to: true,
    isToggle: true,
  }),
  'an open community is joined': change({
    find: findSpace('160'),
    press: ({ app }, space) => app.joinSpace(space),
    request: `POST ${core}/spaces/*/membership`,
    held: membershipIn('160'),
    shown: (_, space) => space.membership.status,
    from: undefined,
    to: 'accepted',
  }),
  'a community is asked to be joined': change({
    find: findSpace('162'),
    press: ({ app }, space) => app.joinSpace(space),
    request: `POST ${core}/spaces/*/membership`,
    held: membershipIn('162'),
    shown: (_, space) => space.membership.status,
    from: undefined,
    to: 'processing',
  }),
  'a community is left': change({
    find: findSpace('168'),
    press(started, space) {
      started.app.askToLeaveSpace(space, true)
      started.confirm()
    },
    request: `DELETE ${core}/spaces/*/membership`,
    held: membershipIn('168'),
    shown: (_, space) => space.membership.status,
    from: 'accepted',
    to: undefined,
  }),
  'a space is followed': change({
    // The follower is a community of the user, so these must be known first. It is then entered by
    // hand among the followers the viewer can choose from, where it does not yet count as
    // following.
    async find(started) {
      await started.app.getAllMySpaces()
      const space = await findSpace('160')(started)
      space.followedByViewer?.addFromApi({ id: PLACE })
      return space
    },
    press: ({ app }, space) => app.followOrUnfollowSpace(space),
    request: `PATCH ${core}/spaces/*/follow`,
    // A number and not a yes or no: a request carried out twice would give 2 where 1 is expected.
    held: ({ follows }) =>
      follows.filter(one => one.space_id === '160' && one.follower_space_id === PLACE).length,
    // Being in the list is not enough; the community must also be absent from `list4Subscribe`.
    // Before the press it is in both, which gives 0.
    shown: (_, { followedByViewer: list }) => Number(list?.has(PLACE) && !list.list4Subscribe.includes(PLACE)),
    from: 0,
    to: 1,
  }),
  'an administrator becomes a member': member(
    'space.admin.displace',
    {
      request: `PATCH ${core}/spaces/*/memberships/*`,
      held: roleOf('157009'),
      from: 'admin',
      to: 'member',
    },
    '157009',
  ),
  'a member is removed': member('space.member.delete', {
    request: `DELETE ${core}/spaces/*/memberships/*`,
    held: roleOf('157001'),
    from: 'member',
    to: undefined,
  }),
  'a request to join is approved': request('onApprove', 'accepted'),
  'a request to join is declined': request('onDecline', 'rejected'),
  'a status is changed': change({
    async find(started) {
      const space = await findSpace(PLACE)(started)
      // The form comes from the store of drafts under a key with the community's id, so drafts for
      // two communities do not meet.
      return started.model.editDrafts.take(`status of ${PLACE}`, StatusForm, space)
    },
    press(_, form) {
      form.field.setValue('Open late')
      return form.save()
    },
    request: `PATCH ${core}/spaces/*`,
    held: ({ spaces }) => spaces.find(({ id }) => id === PLACE)?.status === 'Open late',
    shown: (_, { space }) => space.status === 'Open late',
    from: false,
    to: true,
  }),
  'an advertisement is ended': change({
    async find({ app, model }) {
      await app.getMyAdvertisingList()
      const ad = model.myAdsList.get('2001')
      if (!ad) throw new Error('no ad')
      return ad
    },
    press(started, ad) {
      started.app.askToEndAdvertising(ad)
      started.confirm()
    },
    request: `POST /core/monetization-api/v1/advertising/archive`,
    held: ({ ads }) => ads.find(({ id }) => id === '2001')?.archived,
    shown: ({ model }) => model.myAdsList.get('2001')?.archived,
    from: false,
    to: true,
  }),
  'the profile becomes private': change({
    // Nothing to look up: `start` returns only when the profile and its space are there.
    find: async () => undefined,
    press: ({ app }) => app.onMakePrivateProfile(),
    request: `PATCH ${core}/spaces/*`,
    held: ({ spaces }) => spaces.find(({ id }) => id === '101')?.is_public,
    shown: ({ model }) => model.profile.isPublic,
    from: true,
    to: false,
  }),
}

/**
 * Read while the file loads, before any test has changed the data. The story form below uses it as
 * the address of its picture.
 */
const PICTURE = (await client.state()).stories[0]?.media ?? ''
/**
 * Handed both to the form that is opened and to the search in the server's state, so the two look
 * at the same communities.
 */
const place = { own: PLACE, other: '160' }
/** Where others' pages tell of it, as the user sees them. */
const pages: Record<string, (started: Started) => boolean> = {
  'a changed community': ({ model }) => model.spaces.get(PLACE)?.description === 'Tea for all',
  'opening hours': ({ model }) => JSON.stringify(model.spaces.get(PLACE)?.tabs.list).includes('07:07'),
  contacts: ({ model }) => model.spaces.get(PLACE)?.contacts?.email === 'tea@house.example',
  'the profile': ({ model }) => model.profile.space?.description === 'Tea for all',
}
// Turns each of the shared form descriptions into a row, so a form added there is put through both
// tables without a word here.
for (const [what, row] of Object.entries(sentForms))
  changes[what] = change({
    async find({ app }) {
      const form = await openForm(row, { ...place, app })
      // After a restart the form may open with what was written before. Writing again would hide
      // whether the draft has survived, so an unchanged form alone is filled in.
      if (!form.hasChanges) row.write(form)
      return form
    },
    // The request of the shared description lacks the prefix of the service: `PATCH /x` there
    // becomes PATCH with the core path before `/x` here.
    press: ({ app }, form) => row.send(form, app),
    request: `${row.request.split(' ')[0]} ${core}${row.request.split(' ')[1]}`,
    // Only the state and the two ids are there to judge by; a `stored` that reached for the
    // application would fail.
    held: state => row.stored(state, { ...place, app: undefined as never }),
    // A form with unsent changes gives 0, one that takes its content for saved gives 1, in step
    // with the count on the server.
    shown: (_, form) => Number(!form.hasChanges),
    from: 0,
    to: 1,
    isForm: true,
    // Leaving a changed form raises the question that `confirm` answers in the column with
    // "Reset".
    back: ({ app }, form) => app.leaveForm(form, { question: 'form.reset' }),
  })
changes['a post is edited'] = change({
  async find({ app, model }) {
    const post = await app.getSinglePost(OWN_POST)
    const form = new PostCreateOrEditForm(post)
    app.navigateToCreateOrEditPostScreen(form)
    form.setDescription('Tea for all')
    return form
  },
  press: (_, form) => form.onSave(),
  request: `PATCH ${core}/posts/*`,
  held: ({ posts }) => posts.find(({ id }) => id === OWN_POST)?.description === 'Tea for all',
  shown: ({ model }) => model.posts.get(OWN_POST)?.description === 'Tea for all',
  from: false,
  to: true,
  isForm: true,
  isWithdrawn: true,
  // Giving up must undo the edit even if the server has already carried it out and just the answer
  // was lost. With `isWithdrawn` the old description is then expected on both sides.
  back: ({ app }, form) => app.leaveForm(form, { question: 'form.reset' }),
})
changes['a request to join is taken back'] = change({
  async find(started) {
    const space = await findSpace('162')(started)
    // The request to join is sent and answered here, before the rule is set. Its path is the same
    // as that of the withdrawal, and the method tells them apart.
    await started.app.joinSpace(space)
    return space
  },
  press(started, space) {
    started.app.askToCancelRequest(space)
    started.confirm()
  },
  request: `DELETE ${core}/spaces/*/membership`,
  held: membershipIn('162'),
  shown: (_, space) => space.membership.status,
  from: 'processing',
  to: undefined,
})
changes['a story is ended'] = change({
  async find({ app, model }) {
    // Stands in if the list has no entry for this community after loading.
    const highlight = new Highlight(PLACE)
    await app.getHighlightsList()
    await app.getSpaceStories(PLACE)
    return model.highlightsList.get(PLACE) ?? highlight
  },
  // The refusal is shown here because the test swallows a rejected press; without this the user
  // would hear nothing and the case would fail.
  press: ({ app }, highlight) => app.deleteStory(highlight, '3016').catch(app.showRefusal),
  request: `DELETE ${core}/spaces/*/stories/*`,
  held: ({ stories }) => stories.some(({ id }) => id === '3016'),
  shown: (_, { stories }) => stories.some(({ id }) => id === '3016'),
  from: true,
  to: false,
})
changes['the user appears on the map'] = change({
  find: async () => undefined,
  press: ({ app }) => app.onMakeProfilePublicAlways(),
  request: `PATCH ${core}/spaces/*`,
  held: ({ spaces }) => spaces.find(({ id }) => id === '101')?.enabled,
  shown: ({ model }) => model.profile.isVisibleInMap,
  from: false,
  to: true,
})
changes['another phone number'] = change({
  async find({ app }) {
    app.navigateToProfileSettings()
    const { form } = app.navigation?.getCurrentRoute()?.params as { form: ProfileEditForm }
    // The form loads its own data, and a number typed before that is done could be overwritten.
    await vi.waitFor(() => expect(form.loading).toBe(false))
    form.phone.newPhoneField.setValue('+12025550177')
    // Asking for the code belongs to the preparation; the request under test is the one that
    // verifies it.
    await form.phone.onBindPhone()
    return form
  },
  press(_, { phone }) {
    // Entering the code is what sends it. The field is emptied first, so that a second press types
    // four digits anew instead of setting the same text again.
    phone.setPhoneConfirmCode('')
    phone.setPhoneConfirmCode('1234')
  },
  request: `POST ${core}/users/me/verify_phone`,
  held: ({ users }) => users.find(({ id }) => id === '1')?.phone === '+12025550177',
  shown: ({ model }) => model.profile.phone === '+12025550177',
  // The error appears at the field for the code, so the test listens there before it looks at the
  // general message.
  says: ({ phone }) => phone.phoneConfirmCodeField.error ?? '',
  from: false,
  to: true,
  isForm: true,
})
changes['the account is deleted'] = change({
  find: async () => undefined,
  press: ({ app }) => app.deleteProfile(),
  request: `DELETE ${core}/users/me`,
  held: ({ users }) => Boolean(users.find(({ id }) => id === '1')?.deleted),
  // With the session gone there are no screens left to compare, which is why `isEnd` skips the
  // checks of the form and sheet opened afterwards.
  shown: ({ model }) => !model.session.isAuthorized,
  from: false,
  to: true,
  isEnd: true,
})

changes['a post is published'] = change({
  async find({ app, model }) {
    const post = new News(model)
    if (model.profile.space) post.setSpace(model.profile.space)
    const form = new PostCreateOrEditForm(post)
    app.navigateToCreateOrEditPostScreen(form)
    if (!form.description) form.setDescription('Fresh bread')
    return form
  },
  press: (_, form) => form.onSave(),
  request: `POST ${core}/posts`,
  // Counts the posts, which matters most for a lost answer and another try: the first attempt has
  // already published one, and the second must leave it at 1, not make it 2.
  held: ({ posts }) => posts.filter(({ description }) => description === 'Fresh bread').length,
  shown: (_, form) => Number(!form.hasChanges),
  from: 0,
  to: 1,
  isForm: true,
  isWithdrawn: true,
  back: ({ app }, form) => app.leaveForm(form, { question: 'form.reset' }),
})
changes['a comment is written'] = change({
  async find({ app, model }) {
    const post = await app.getSinglePost(OTHER_POST)
    const ctrl = new CommentsController(model, post.id)
    await app.getEntityComments(post.id)
    // The comments must have arrived before one is written; otherwise the loading could still
    // change the list that `shown` counts in.
    await vi.waitFor(() => there(ctrl.list.get(String(OWN_COMMENT))))
    if (!ctrl.message) ctrl.setMessage('Fresh?')
    return { post, ctrl }
  },
  press: (_, { ctrl }) => ctrl.onMessageAdd(),
  request: `POST ${social}/comment`,
  held: ({ comments }) => comments.filter(({ comment }) => comment === 'Fresh?').length,
  shown: (_, { ctrl }) => ctrl.list.comments.filter(({ message }) => message === 'Fresh?').length,
  from: 0,
  to: 1,
  isForm: true,
})
changes['a post is reposted'] = change({
  find: ({ app }) => app.getSinglePost(OTHER_POST),
  press: ({ app }, post) => app.makeRepost(post.id, PLACE),
  request: `POST ${core}/posts/*/repost`,
  held: ({ posts }) => posts.filter(one => one.original_post_id === OTHER_POST && one.space_id === PLACE).length,
  // No one place on the screen tells of the repost. Where the server refuses, the expected 0 is
  // put in, which differs from `to`, and so a message to the user is still demanded.
  shown: () => undefined,
  from: 0,
  to: 1,
  isForm: true,
})
changes['an advertisement is paid for'] = change({
  async find(started) {
    const { app } = started
    const space = there(await app.getSpace(PLACE))
    await app.getMyAdvertisingList()
    // Opens the form on a screen of its own, from whose parameters it is taken, as no call here
    // returns it.
    await app.onCopyAdvertising(space, '')
    const { form } = app.navigation?.getCurrentRoute()?.params as { form: AdsCreateOrEditForm }
    // The price comes later than the form, and the steps below are taken once it is there.
    await vi.waitFor(() => expect(form.isPriced).toBe(true), 5000)
    form.nameField.setValue('Buns')
    form.advertising.setThumbnailFile({ id: (await client.state()).media_files[0]?.id ?? '' })
    form.onContinue()
    await new Promise(resolve => setTimeout(resolve, 800))
    return form
  },
  press: (_, form) => form.onCreate(),
  request: 'POST /core/monetization-api/v1/advertising/story',
  held: ({ ads }) => ads.filter(({ name }) => name === 'Buns').length,
  shown: ({ model }) => model.myAdsList.list.filter(({ name }) => name === 'Buns').length,
  from: 0,
  to: 1,
  isForm: true,
  closes: 2,
})
changes['a story is told'] = change({
  async find({ app, model }) {
    const space = there(await app.getSpace(PLACE))
    const form = model.editDrafts.take(`story of ${PLACE}`, CreateHighlightForm, space)
    // Looks for a story that was not sent before a picture is chosen; if one is found with a
    // preview, its file is kept.
    await form.findUnsent()
    if (!form.highlight.storyPreviewfile)
      form.highlight.setMediaSelectorFile({
        ...{ url: PICTURE, filename: 'a.png', mime: 'image/png' },
        ...{ width: 1, height: 1, size: 1 },
      })
    app.navigateToHighlightPreview(form)
    return form
  },
  press: (_, form) => form.onCreate(),
  request: `POST ${core}/spaces/*/stories`,
  // The community starts with four stories, so an untouched server gives 0, one new story 1, and a
  // story sent twice 2.
  held: ({ stories }) => stories.filter(({ space_id }) => space_id === PLACE).length - 4,
  shown: () => undefined,
  from: 0,
  to: 1,
  isForm: true,
})

/**
 * Makes a row for a decision on a request that is held as a chat. Every decision used here ends
 * with the chat frozen, on the server and in the channel on the screen.
 */
const decided = (decision: Decision, id: string, type: string, row: Pick<Change, 'request' | 'held'>) =>
  change({
    ...row,
    async find({ app }) {
      app.openRequestChat(type, { channelId: id })
      const { ctrl } = app.navigation?.getCurrentRoute()?.params as { ctrl: SpaceJoinController }
      await vi.waitFor(() => expect(ctrl.channel).toBeDefined(), 5000)
      // The channel alone is not enough: the controller must also have finished asking, or the
      // decision would be pressed too early.
      await vi.waitFor(() => expect(ctrl.hasAsked).toBe(true), 5000)
      return ctrl
    },
    press: ({ app }, ctrl) => app.decideRequest(ctrl, decision),
    shown: (_, ctrl) => ctrl.channelData?.frozen,
    from: false,
    to: true,
    closes: 1,
  })
const frozen = (id: string) => (state: State) => state.chats.find(chat => chat.id === id)?.frozen
changes['a letter is archived'] = decided('archive', 'admins-1', 'space_admins', {
  request: `PATCH ${core}/getstream_channels/*/freeze`,
  held: frozen('admins-1'),
})
// This row and the next act on the same chat and end alike; the path, accept or reject, is what
// proves that the right decision was sent.
changes['a brand gets an ambassador'] = decided('approve', '1-102', 'brand_ambassador_request', {
  request: `PATCH ${core}/brand_ambassador_requests/*/accept`,
  held: frozen('1-102'),
})
changes['a brand declines an ambassador'] = decided('decline', '1-102', 'brand_ambassador_request', {
  request: `PATCH ${core}/brand_ambassador_requests/*/reject`,
  held: frozen('1-102'),
})

changes['a community is deleted'] = change({
  async find(started) {
    const space = await findSpace('169')(started)
    // Now two screens belong to the community, its page and the form for editing it. Both may
    // close once it is deleted, hence `closes: 2`.
    started.app.navigateToEditSpaceScreen(space, true)
    return space
  },
  press(started) {
    started.app.askToDeleteSpace('169', true)
    started.confirm()
  },
  request: `DELETE ${core}/spaces/*`,
  // The server may keep the record and mark it as deleted, so a marked one counts as gone.
  held: ({ spaces }) => spaces.some(({ id, deleted }) => id === '169' && !deleted),
  shown: ({ model }) => model.spaces.has('169'),
  from: true,
  to: false,
  closes: 2,
})
changes['another way to sign in'] = change({
  find: async () => new ProviderBinding(),
  press: (_, binding) => binding.bind(IdentityProviders.Google),
  request: `POST ${core}/users/me/identity_providers`,
  held: ({ users }) => Boolean(users.find(({ id }) => id === '1')?.identities?.length),
  shown: ({ model }) => model.profile.hasIdentityProvider,
  from: false,
  to: true,
})
changes['points are bought'] = change({
  async find({ app, model }) {
    app.navigateToPoints()
    return vi.waitFor(() => there(model.paymentController.paymentPackageList[0]), 5000)
  },
  press: ({ app }, sold) => app.startNewPayment(sold),
  request: 'POST /core/monetization-api/v1/payment',
  // The change is complete when a payment has been begun; a paid one would be in another state and
  // is not looked for.
  held: ({ payments }) => payments.filter(({ user_id, state }) => user_id === '1' && state === 'NEW').length > 0,
  shown: () => undefined,
  from: false,
  to: true,
})

interface Between {
  /**
   * Merged with the method and path of the row and handed to the backend, which applies it to the
   * matching request.
   */
  rule: object
  /** While it is on its way. */
  does?(started: Started, press: () => unknown, back: () => unknown): unknown
  /**
   * Whether the server carries the change out, whatever the user learns of it: true for a lost
   * answer, false for a lost request.
   */
  happens: boolean
  /** The user hears of it. */
  isTold?: boolean
  /** Presses once more in the end. */
  repeats?: boolean
  /** Gives up in the end what was not answered. */
  resets?: boolean
}
/**
 * Milliseconds. Long enough for the test to act while the request is pending; where a late answer
 * has to be awaited, twice as much is allowed, 240.
 */
const hold = 120
const between: Record<string, Between> = {
  nothing: { rule: { hold }, happens: true },
  Back: { rule: { hold }, happens: true, does: (_started, _press, back) => back() },
  'a second press': { rule: { hold }, happens: true, does: (_, press) => press() },
  'a second press before the answer': { rule: { delay: hold }, happens: true, does: (_, press) => press() },
  'a lost answer': { rule: { hold, drop: 'after' }, happens: true, isTold: true },
  'a lost request': { rule: { hold, drop: 'before' }, happens: false, isTold: true },
  'a lost answer, and another try': { rule: { hold, drop: 'after' }, happens: true, repeats: true },
  'a lost answer, Back and "Reset"': { rule: { hold, drop: 'after' }, happens: true, resets: true },
  'a refusal': { rule: { hold, status: 422 }, happens: false, isTold: true },
  'a broken server': { rule: { hold, status: 500 }, happens: false, isTold: true },
}

/**
 * Pairs each change with each disturbance. An empty array vanishes in `flatMap`, so a row without
 * `back`, such as the liked post, gets nine cases of the ten.
 */
const cells = Object.entries(changes).flatMap(([what, row]) =>
  Object.entries(between).flatMap(([then, column]) =>
    column.resets && !row.back ? [] : { what, then, row, column },
  ),
)

test.each(cells)('$what, and then comes $then', async ({ what, row, column }) => {
  const started = await start()
  const { app, model, screens } = started
  const thing = await row.find(started)
  // Settled means that no request waits at the client and nothing in the model or the thing shows
  // a spinner. As one array the two are compared together, and a failure lists what still spins.
  const settled = () =>
    vi.waitFor(() => expect([client.waiting(), ...spinningIn({ model, thing })]).toEqual([0]), {
      timeout: 5000,
      interval: 20,
    })
  await settled()
  // Guards the starting point: if the data already had the final value, the case would pass
  // without the press doing anything.
  expect([row.held(await client.state()), row.shown(started, thing) ?? row.from]).toEqual([row.from, row.from])
  const [method, path = ''] = row.request.split(' ')
  // Set after the preparation has settled, so that the rule meets the pressed request and not one
  // that `find` has sent.
  await client.answerWith({ method, path, ...column.rule })
  const says = new Set<string>()
  // Collects each message as it appears, for one may be gone again before the end.
  const stopListening = autorun(() => says.add(row.says?.(thing) || model.snacksCtrl.message))
  // A rejected promise is swallowed, since what counts is what the user sees. An exception thrown
  // at once would still fail the test.
  const press = () => void Promise.resolve(row.press(started, thing)).catch(() => {})
  press()
  // The disturbance must come after the request has reached the backend; earlier it would test a
  // press that never left the phone.
  await vi.waitFor(async () => {
    const asked = await client.requests()
    expect(asked.some(one => one.method === method && matches(path, one.path))).toBe(true)
  }, 5000)
  column.does?.(started, press, () => (row.back ? row.back(started, thing) : app.navigateBack()))
  const pressed = screens()
  if (column.resets) {
    // The application first has to learn that the answer was lost. Then the form is given up, the
    // question is confirmed, and whatever this sends is awaited too.
    await settled()
    row.back?.(started, thing)
    started.confirm()
    await settled()
    // One screen fewer, and no draft left that could bring the abandoned text back.
    expect([screens().length, model.editDrafts.serialize()]).toEqual([pressed.length - 1, []])
  }
  // Who has gone on writes elsewhere.
  app.navigateToContactCreateScreen()
  // A form half filled in and a sheet over it play the user who has moved on. The late answer must
  // neither close them nor touch the text.
  const other = (app.navigation?.getCurrentRoute()?.params as { form: ContactCreateForm }).form
  other.firstNameField.setValue('Half a')
  const sheet = app.modal.show(() => null)
  await settled()
  const left = screens()
  if (!row.isEnd) {
    expect([left.at(-1), app.modal.isShown(sheet), other.firstName]).toEqual(['ContactCreate', true, 'Half a'])
    // Nothing but its own form may have closed.
    expect(left.length).toBeGreaterThanOrEqual(pressed.length + 1 - (row.closes ?? Number(row.isForm ?? 0)))
  }
  // A toggle is not pressed again, since a settled like would be taken away by it.
  if (column.repeats && !row.isToggle) {
    press()
    await settled()
  }
  // All phones of the table have the same token, and a late answer would sign the next one out.
  if (row.isEnd) await new Promise(resolve => setTimeout(resolve, 2 * hold))
  stopListening()
  // The listener also noted the silence before the first message, which must not count as having
  // told the user.
  says.delete('')
  // For a lost answer and a reset, a changed profile stays changed, while an edited post goes back
  // to `from`, because the latter is withdrawn.
  const to = column.happens && !(column.resets && row.isWithdrawn) ? row.to : row.from
  const held = row.held(await client.state())
  const shown = row.shown(started, thing) ?? to
  // The server has the change, but the form was never told so or was given up. What it shows is
  // then left open by comparing it with itself, and the server's side is still checked.
  const isOpen = row.isForm && column.happens && (column.isTold || column.resets)
  expect({ held, shown }).toEqual({ held: to, shown: isOpen ? shown : to })
  // Other pages get no such leave: even after a lost answer they must show the change exactly if
  // the server holds it.
  const page = pages[what]?.(started)
  if (page !== undefined) expect(page).toBe(Boolean(held))
  // What has happened and shows needs no words.
  if (!row.isToggle && shown !== row.to) expect([...says]).not.toEqual([])
})

/**
 * Takes the shared forms that edit something existing, and the edited post. The other rows have no
 * part in the restart.
 */
const restarted = Object.entries(changes).filter(([what]) => (what in sentForms && what !== 'a new community') || what === 'a post is edited')

// The request reaches the server but the application ends before it can act on the answer. The
// next run must neither lose the change nor keep its draft for good.
test.each(restarted)('%s, and then comes a restart', async (_, row) => {
  const first = await start()
  const thing = await row.find(first)
  await new Promise(resolve => setTimeout(resolve, 600))
  const [method, path = ''] = row.request.split(' ')
  await client.answerWith({ method, path, hold })
  void row.press(first, thing)
  await vi.waitFor(async () => {
    const asked = await client.requests()
    expect(asked.some(one => one.method === method && matches(path, one.path))).toBe(true)
  }, 5000)
  // The newest state that was written is what a real restart would find; a run that had written
  // none would fail at the parsing below.
  const [, state] = first.written.findLast(([file]) => file.endsWith('appData.json')) ?? []
  // Passing through JSON leaves what a file could hold, so undefined fields and class instances do
  // not slip into the second run.
  const saved = JSON.parse(JSON.stringify(state))
  ended()
  const second = await start(saved)
  await new Promise(resolve => setTimeout(resolve, 2 * hold))
  // The end of the application does not call the request back: by now the server must have carried
  // it out.
  expect(row.held(await client.state())).toEqual(row.to)
  const again = await row.find(second)
  // The user sends the same form once more, not knowing that it has arrived. The result must be
  // the same as after one press, and this time the form has to show it.
  await row.press(second, again)
  await vi.waitFor(() => expect([client.waiting(), ...spinningIn({ model: second.model, again })]).toEqual([0]), 5000)
  expect([row.held(await client.state()), row.shown(second, again)]).toEqual([row.to, row.to])
  // With the answer received, the draft has served its purpose and must not return at the next
  // start.
  expect(second.model.editDrafts.serialize()).toEqual([])
})
