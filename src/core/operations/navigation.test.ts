/*
 * Checks which screens the facade opens, and where going back leads from them. The first three
 * tests hold back the answers for spaces and release them one by one, to see whether `openAfter`
 * still opens a screen that comes late. The others work with the navigator that `withNavigator`
 * puts in, and compare `app.place` on the way back with what it was on the way in.
 */
import { expect, test, vi } from 'vitest'
import { News } from '../../models/feed/News'
import type { Space } from '../../models/spaces/Space'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'
import { startApplication } from '../applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../bootstrappedForTests'
import { withNavigator } from '../navigatorForTests'

/** Two spaces, whose answers come when they are told to. */
const start = async () => {
  // Keeps the resolver of each request under the id of its space, so that a test decides when and
  // in which order the answers come. A second request for the same id takes the place of the
  // first.
  const answers = new Map<string, () => void>()
  const getSpace = ({ id }: { id: string }) =>
    new Promise(resolve => answers.set(id, () => resolve({ id, type: 'community' })))
  const { app, model, screens, history } = await bootstrapApplication(SIGNED_IN, { getSpace })
  model.setNavigationReady()
  // The start has to have reached its first screen. If it navigated later, `place` would change
  // during a wait and `openAfter` would take that for a user who has left.
  await vi.waitFor(() => expect(screens().at(-1)).toBe('Spaces'))
  const answer = async (id: string) => {
    answers.get(id)?.()
    // One turn of the timers lets the promises between the answer and the opened screen run out
    // before the test looks.
    await new Promise(resolve => setTimeout(resolve))
  }
  const openAfter = (id: string) =>
    app.openAfter(app.getSpace(id), () => app.navigateToTab(AppScreens.Space, { spaceId: id }, id))
  // Keeps the keys of the container routes that `openAfter` above has opened, which are the ids of
  // their spaces. Entries without a key become an empty list and vanish in the `flatMap`.
  const opened = () => history.flatMap(([, params]) => (params as { key?: string } | undefined)?.key ?? [])
  return { app, answer, openAfter, opened }
}

test('a space that comes late leaves alone whoever has gone to another tab', async () => {
  const { app, answer, openAfter, opened } = await start()
  const opening = openAfter('5')
  // Turning to another tab changes `place`, so the watcher taken at the start of `openAfter` says
  // no and the load resolves with undefined.
  app.navigateToNews()
  await answer('5')
  expect(await opening).toBeUndefined()
  expect(opened()).toEqual([])
  // The same request opens its space when nobody moves, so it was the move that held it back
  // before.
  void openAfter('5')
  await answer('5')
  expect(opened()).toEqual(['5'])
})

test('of two spaces that were asked for in a row the later one opens, whichever comes first', async () => {
  const { answer, openAfter, opened } = await start()
  void openAfter('5')
  void openAfter('6')
  // The user has not moved, yet this answer opens nothing: the wait for '6' has replaced the one
  // for '5'.
  await answer('5')
  await answer('6')
  expect(opened()).toEqual(['6'])
})

test('a wait for the next screen shows until that opens, and ends with the sheet that it was chosen on', async () => {
  const { app, answer, openAfter, opened } = await start()
  const { awaitedScreen, modal } = app
  // The sheet has to be open before the wait begins, because `openAfter` remembers the last entry
  // at its start and gives up once that is no longer shown.
  modal.show(() => null)
  void openAfter('5')
  expect(awaitedScreen.needsSign).toBe(true)
  modal.hide()
  expect(awaitedScreen.needsSign).toBe(false)
  await answer('5')
  expect(opened()).toEqual([])
  void openAfter('6')
  expect(awaitedScreen.needsSign).toBe(true)
  await answer('6')
  expect(awaitedScreen.needsSign).toBe(false)
  expect(opened()).toEqual(['6'])
})

/** What people open of one page after the other. */
const repeated: Record<string, (app: Application, space: Space) => void> = {
  members: (app, space) => app.navigateToMembers(space),
  subscribers: (app, space) => app.navigateToSubscribers(space),
  subscriptions: (app, space) => app.navigateToSubscriptions(space),
  comments: (app, { id }) => app.navigateToCommentsScreen(id),
  'who likes a post': (app, { id }) => app.navigateToLikedUsersList(id),
  photos: (app, space) => app.navigateToPostAttachments(new News(app.model), space, 0),
  'a top list': (app, { name }) => app.navigateToTopListScreen('spaces', app.model.topSpacesList, name),
  'a complaint': (app, { id }) => app.navigateToSpaceComplaintScreen(id, { screen: AppScreens.Spaces }),
  'an invitation': (app, space) => app.navigateToInviteCommunity(space),
}

test.each(Object.entries(repeated))('the way back passes %s of each page', (_, open) => {
  const started = startApplication()
  const { app, model } = started
  withNavigator(started)
  // The id and the name are the same letter, since most openers get the space or its id while the
  // top list gets the name.
  const [bakery, person, library] = ['a', 'p', 'b'].map(id =>
    model.spaces.addFromApi({ id, name: id, type: 'community' }),
  ) as [Space, Space, Space]
  // The same kind of page is opened for two spaces with other screens in between. If the second
  // one reused the route of the first, the way back would miss a place.
  const steps = [
    () => app.navigateToSpaceScreen(bakery.id),
    () => open(app, bakery),
    () => app.navigateToSpaceScreen(person.id),
    () => app.navigateToSubscriptions(person),
    () => app.navigateToSpaceScreen(library.id),
    () => open(app, library),
  ]
  const places = steps.map(step => {
    step()
    return app.place
  })
  // Six steps have to give six different places. With two equal ones the walk back could pass
  // without having moved.
  expect(new Set(places).size).toBe(places.length)
  // The user already stands on the last place, so the way back begins at the one before it: five
  // steps for six places.
  for (const place of places.slice(0, -1).reverse()) {
    app.navigateBack()
    expect(app.place).toBe(place)
  }
})

test('a message about another post opens it above the one that is being read', async () => {
  const getPost = ({ postId }: { postId: string }) => ({ id: postId })
  const started = startApplication({ getPost })
  const { app } = started
  withNavigator(started)
  const places: (string | undefined)[] = []
  for (const open of [
    app.openPost,
    app.openPost,
    app.navigateToCommentsScreen,
    app.navigateToCommentsScreen,
  ]) {
    // The id is one more than the number of places so far: posts '1' and '2', then the comments of
    // '3' and '4'. The operations are called here without `app` in front, so they have to keep
    // their `this` by themselves.
    await open(`${places.length + 1}`)
    places.push(app.place)
  }
  for (const place of places.slice(0, -1).reverse()) {
    app.navigateBack()
    expect(app.place).toBe(place)
  }
})

test.each<[string, (app: Application) => unknown]>([
  ['a checkout', app => app.startNewPayment({ id: '2' })],
  ['a conversation', app => app.onChatWithUserId('2')],
])('%s stays open below what a message leads to', async (_, open) => {
  const started = startApplication({ createNewPayment: { iframeUrl: 'https://pay.test' } })
  const { app } = started
  withNavigator(started)
  app.navigateToPoints()
  await open(app)
  // Read only after the opener has been awaited, since a checkout opens no earlier than the answer
  // to its payment.
  const { place } = app
  // The points are already open below, and still they have to open anew above. Falling back to the
  // lower screen would close the one that is to stay.
  for (const leave of [app.navigateToNews, app.navigateToPoints]) {
    leave()
    expect(app.place).not.toBe(place)
    app.navigateBack()
    expect(app.place).toBe(place)
  }
})
