import { expect, test } from 'vitest'
import { failure, startApplication } from '../applicationForTests'

test('the posts of a deleted space leave the feed, also in the reposts of others, and its page says so', async () => {
  const { app, model } = startApplication({ deleteSpace: undefined })
  const [deleted, other] = [{ id: '5' }, { id: '6' }]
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
    await (isDeleted ? expect(answer).resolves.toBeUndefined() : expect(answer).rejects.toBe(deleteSpace))
  },
)
