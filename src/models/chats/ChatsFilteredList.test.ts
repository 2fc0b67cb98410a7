/*
 * Drives a ChatsFilteredList as an open screen would and checks which chats it shows. `open`
 * enters a user, connects, starts `watch` and waits for the load. The tests then change chats
 * through `control` and `say` rather than through the model, so a change has to find its own way
 * to the list. That takes time, which is why ids are mostly polled, while a plain `expect` marks
 * what must hold at once.
 */
import { afterAll, afterEach, expect, test } from 'vitest'
import { startChats } from './chatsForTests'

const { people, enter, say, control, reset, stop } = await startChats()
const { emma, daniel, sofia } = people
/**
 * A static import would be evaluated before `startChats` runs, so this one waits for it.
 */
const { ChatsFilteredList } = await import('./ChatsFilteredList')
afterEach(reset)
afterAll(stop)

const open = async (user = emma) => {
  const { model, ...rest } = enter(user)
  const list = new ChatsFilteredList(model, [
    { id: 'Membership', text: 'Membership' },
    { id: 'BrandRequests', text: 'All' },
  ])
  // `watch` runs its effect at once but loads only when connected. Without a connection `loading`
  // would still be false, and the wait below would end before anything was read.
  await model.getStreamClient.connect()
  const stopWatching = list.watch()
  await expect.poll(() => list.loading).toBe(false)
  return { list, model, stopWatching, ids: () => list.list.map(({ id }) => id), ...rest }
}

test('the list follows what happens in its chats', async () => {
  const { list, ids, stopWatching } = await open()
  expect(ids()).toEqual(['admins-1'])
  for (const id of ['a', 'b'])
    await control('chats', { id, type: 'space_admins', author: daniel, moderators: [emma] })
  await say('b', daniel, 'Hello')
  // Chat a stays out to the end: daniel created it and nobody has written in it.
  await expect.poll(ids).toEqual(['b', 'admins-1'])
  await say('admins-1', daniel, 'Hello again')
  await expect.poll(ids).toEqual(['admins-1', 'b'])
  await control('chats', { id: 'admins-1', frozen: true })
  await expect.poll(ids).toEqual(['b'])
  list.setIsArchive(true)
  await expect.poll(ids).toEqual(['admins-1'])
  await control('chats', { id: 'admins-1', remove: emma })
  await expect.poll(ids).toEqual([])
  stopWatching()
})

test('what became of a chat while nobody told is asked, and an archived one is not taken for gone', async () => {
  const { ids, model } = await open()
  const { getStreamClient, getStreamChats } = model
  await control('chats', { id: 'taken', type: 'space_admins', author: daniel, moderators: [emma] })
  await say('taken', daniel, 'Hello')
  await expect.poll(ids).toEqual(['taken', 'admins-1'])
  getStreamClient.disconnect()
  await control('chats', { id: 'admins-1', frozen: true })
  await control('chats', { id: 'taken', remove: emma })
  // The new connection makes `watch` load again. What is still listed but not watched after a
  // short first page is then asked for one by one in `askForUnnamed`.
  await getStreamClient.connect()
  await expect.poll(ids).toEqual([])
  expect(['admins-1', 'taken'].map(getStreamChats.isGone)).toEqual([false, true])
})

test('a search asks once for a burst of letters, and the archive opens without it', async () => {
  const { list, ids } = await open()
  // The read made by `open` must not count towards the single one expected below.
  await control('requests', undefined, 'DELETE')
  for (const typed of ['M', 'Mo', 'Mor']) list.setSearchInput(typed)
  expect(ids()).toEqual(['admins-1'])
  await expect.poll(() => list.searchInput4Filter).toBe('Mor')
  await expect.poll(ids).toEqual(['admins-1'])
  const asked = (await control<{ path: string }[]>('requests')).filter(
    ({ path }) => path === '/getstream/channels',
  )
  expect(asked).toHaveLength(1)

  list.setSearchInput('nobody')
  await expect.poll(() => list.searchInput4Filter).toBe('nobody')
  await expect.poll(() => list.loading).toBe(false)
  // During a search it is not enough that a chat is known: it must be in `found`, and this answer
  // named none.
  expect(ids()).toEqual([])
  list.setIsArchive(true)
  expect([list.searchInput, list.searchInput4Filter]).toEqual(['', ''])
})

test('whoever reads on misses no chat, neither known ones nor while others are archived or taken away', async () => {
  // Some are known without the list, since the badges ask for them.
  const ids = Array.from({ length: 70 }, (_, at) => `offer-${at}`)
  for (const id of ids) {
    await control('chats', { id, type: 'space_admins', author: daniel, moderators: [emma] })
    await say(id, emma, 'Hello')
  }
  const { app, list, ids: shown } = await open()
  const [first = '', second = ''] = shown()
  // Both leave after the first page was read, which moves the older chats up. `load` subtracts
  // such chats from its offset: with two gone, page two starts at limit - 2, or two chats would be
  // skipped.
  await control('chats', { id: first, frozen: true })
  await control('chats', { id: second, remove: emma })
  await expect.poll(shown).not.toContain(second)
  while (!list.pagination.lastPage) {
    const [before, { currentPage }] = [shown(), list.pagination]
    // It comes by itself once there is a network.
    await control('rules', { path: '/getstream/channels', drop: 'before' })
    await expect(list.loadMore()).rejects.toThrow()
    app.missedReads.repeat()
    await expect.poll(() => list.pagination.currentPage).toBe(currentPage + 1)
    // What comes above a reader is never seen.
    expect(shown().slice(0, before.length)).toEqual(before)
  }
  expect(shown().toSorted()).toEqual(
    ['admins-1', ...ids].filter(id => id !== first && id !== second).toSorted(),
  )
})

test('a tab that was opened without a network is read as soon as there is one', async () => {
  const { app, list, ids } = await open()
  await control('rules', { path: '/getstream/channels', drop: 'before' })
  // The rule has to stand before this line, since another filter is a new question that `watch`
  // reads immediately.
  list.setFilter('BrandRequests')
  await expect.poll(() => list.failed).toBe(true)
  // Emma is the author, so the chat is listed without a word in it.
  await control('chats', { id: 'offer', type: 'brand_request', author: emma, moderators: [] })
  app.missedReads.repeat()
  await expect.poll(() => list.failed).toBe(false)
  await expect.poll(ids).toContain('offer')
})

test('the question of a list', async () => {
  const { list } = await open(sofia)
  // The Membership tab asks for letters to administrators only. The empty objects match whatever
  // the two alternatives contain, but their number must be two.
  expect(list.chatsQueryFilters).toMatchObject({
    type: { $in: ['space_admins'] },
    frozen: false,
    $or: [{}, {}],
  })
  list.setFilter('BrandRequests')
  expect(list.chatsQueryFilters).toMatchObject({
    type: { $in: ['brand_request', 'brand_ambassador_request'] },
    members: { $in: [sofia] },
  })
})
