/*
 * Checks what deleting and updating a space leave behind in the model when answers are lost,
 * refused or late. The server is played by the handlers given to `startApplication`: a plain
 * value, a failure, or a function that decides when to answer.
 */
import { expect, test } from 'vitest'
import type { Application } from '../Application'
import { failure, startApplication } from '../applicationForTests'

test('the posts of a deleted space leave the feed, also in the reposts of others, and its page says so', async () => {
  const { app, model } = startApplication({ deleteSpace: undefined })
  const [deleted, other] = [{ id: '5' }, { id: '6' }]
  // Post 3 lies in the deleted space and goes. Post 2 lies in another one and stays, but loses the
  // original that it reposts.
  model.mainNewsList.syncFromApi([
    { id: '4', space: other },
    { id: '3', space: deleted },
    { id: '2', space: other, original_post: { id: '1', space: deleted } },
  ])
  const page = model.spacePages.open(deleted.id)
  await app.deleteSpace(deleted)
  expect(page.variant).toBe('deleted')
  expect(model.mainNewsList.list.map(({ id, originalPost }) => [id, originalPost])).toEqual([
    ['4', undefined],
    ['2', undefined],
  ])
})

test.each([
  ['a lost answer', failure(), { id: '5', deleted: true }, true],
  ['a second attempt', failure(403), failure(404), true],
  ['a refusal', failure(403), { id: '5' }, false],
  ['no network', failure(), failure(), false],
])(
  'after %s a community counts as deleted only if it is',
  async (_name, deleteSpace, getSpace, isDeleted) => {
    const { app } = startApplication({ deleteSpace, getSpace })
    const answer = app.deleteSpace({ id: '5' })
    // The caller must get the very error of the deletion. Without a network both requests fail,
    // and identity tells the two errors apart.
    await (isDeleted ? expect(answer).resolves.toBeUndefined() : expect(answer).rejects.toBe(deleteSpace))
  },
)

const rename = (app: Application) => app.updateSpace('5', { name: 'Bread' })
const show = (app: Application) => app.updateProfileSpaceEnabled({ enabled: true })

test.each([
  ['a new name', rename, true, { name: 'Bread', enabled: false }],
  ['a new name that was stored after it', rename, false, { name: 'Bread', enabled: false }],
  ['a visibility', show, true, { name: 'Bakery', enabled: true }],
])('a status stays when the answer to %s comes last', async (_name, change, isStoredFirst, expected) => {
  const server = { id: '5', type: 'self_employed' as const, name: 'Bakery', status: '', enabled: false }
  const answers: (() => void)[] = []
  const update = ({ space }: { space: object }) => {
    // The JSON round trip drops undefined fields, so they overwrite nothing. The copy freezes the
    // answer: a rename stored first answers with status '' even after the status was stored.
    const store = () => ({ ...Object.assign(server, JSON.parse(JSON.stringify(space))) })
    const stored = isStoredFirst || 'status' in space ? store() : undefined
    return new Promise(resolve => answers.push(() => resolve(stored ?? store())))
  }
  const getSpace = () => ({ ...server })
  const { app, model } = startApplication({ getSpace, updateSpace: update, updateSpaceEnabled: update })
  model.profile.setFromApi({ id: '1', profile_space_id: '5' })
  app.syncUserSpace({ ...server })
  const space = model.spaces.open('5')
  const changed = change(app)
  const told = space.updateSpaceStatus('Open late')
  // The status is answered first although it was sent second, so the older answer arrives last and
  // must not bring back the empty status.
  answers[1]?.()
  await told
  answers[0]?.()
  await changed
  await expect.poll(() => space).toMatchObject({ ...expected, status: 'Open late' })
})
