import { expect, test, vi } from 'vitest'
import { AppScreens } from '../AppScreens'
import { bootstrapApplication, SIGNED_IN } from '../bootstrappedForTests'

/** Two spaces, whose answers come when they are told to. */
const start = async () => {
  const answers = new Map<string, () => void>()
  const getSpace = ({ id }: { id: string }) =>
    new Promise(resolve => answers.set(id, () => resolve({ id, type: 'community' })))
  const { app, model, screens, history } = await bootstrapApplication(SIGNED_IN, { getSpace })
  model.setNavigationReady()
  await vi.waitFor(() => expect(screens().at(-1)).toBe('Spaces'))
  const answer = async (id: string) => {
    answers.get(id)?.()
    await new Promise(resolve => setTimeout(resolve))
  }
  const openAfter = (id: string) =>
    app.openAfter(app.getSpace(id), () => app.navigateToTab(AppScreens.Space, { spaceId: id }, id))
  const opened = () => history.flatMap(([, params]) => (params as { key?: string } | undefined)?.key ?? [])
  return { app, answer, openAfter, opened }
}

test('a space that comes late leaves alone whoever has gone to another tab', async () => {
  const { app, answer, openAfter, opened } = await start()
  const opening = openAfter('5')
  app.navigateToNews()
  await answer('5')
  expect(await opening).toBeUndefined()
  expect(opened()).toEqual([])
  void openAfter('5')
  await answer('5')
  expect(opened()).toEqual(['5'])
})

test('of two spaces that were asked for in a row the later one opens, whichever comes first', async () => {
  const { answer, openAfter, opened } = await start()
  void openAfter('5')
  void openAfter('6')
  await answer('5')
  await answer('6')
  expect(opened()).toEqual(['6'])
})
