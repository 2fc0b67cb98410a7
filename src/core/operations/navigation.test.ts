import { expect, test, vi } from 'vitest'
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
  const opened = () => history.flatMap(([, params]) => (params as { key?: string } | undefined)?.key ?? [])
  return { app, answer, opened }
}

test('a space that comes late leaves alone whoever has gone to another tab', async () => {
  const { app, answer, opened } = await start()
  const opening = app.openSpace('5')
  app.navigateToNews()
  await answer('5')
  expect(await opening).toBeNull()
  expect(opened()).toEqual([])
  app.navigateToSpaceScreen('5')
  await answer('5')
  expect(opened()).toEqual(['5'])
})

test('of two spaces that were asked for in a row the later one opens, whichever comes first', async () => {
  const { app, answer, opened } = await start()
  app.navigateToSpaceScreen('5')
  app.navigateToSpaceScreen('6')
  await answer('5')
  await answer('6')
  expect(opened()).toEqual(['6'])
})
