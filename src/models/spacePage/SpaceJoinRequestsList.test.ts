/*
 * Runs the list of join requests against an application whose server calls are replaced, and
 * checks what is sent, what stays in the list and which message the user sees. Each test begins
 * with the same three requests through start.
 */
import { expect, test } from 'vitest'
import { failure, startApplication } from '../../core/applicationForTests'

const request = (id: string, first_name: string) => ({
  id,
  status: 'processing' as const,
  user: { id: `u${id}`, first_name },
  space: { id: '5', name: 'Runners' },
})

/**
 * Unless a test gives an answer, reading the list again never settles, so only tests of failures
 * need to supply one.
 */
const start = (updateMembership?: unknown, getSpaceJoinRequests: unknown = () => new Promise(() => {})) => {
  const { model, sent } = startApplication({ updateMembership, getSpaceJoinRequests })
  const requests = model.spaceJoinRequests
  requests.syncFromApi([request('2', 'Anna'), request('10', 'Ben'), request('9', 'Carl')])
  // The list sorts by id, so this is Ben with id 10, not Anna who was given first.
  const first = requests.list[0]
  if (!first) throw new Error('Nobody asks')
  return { model, requests, first, asked: () => sent.filter(([name]) => name === 'updateMembership') }
}

test('the latest request comes first, and all count whatever is searched', () => {
  const { requests } = start()
  // Ids are compared as numbers. As strings, '9' would come before '10'.
  expect(requests.list.map(({ id }) => id)).toEqual(['10', '9', '2'])
  // The space and the capitals do not keep Anna from being found.
  requests.setSearchString(' AN')
  expect([requests.listFiltered.map(({ name }) => name), requests.count]).toEqual([['Anna'], 3])
})

test('a request is answered once, and then gone', async () => {
  const { model, requests, first, asked } = start()
  // All three calls start before the first answer comes. The first marks the request as being
  // decided before it waits, so the other two return without sending.
  await Promise.all([requests.onApprove(first), requests.onApprove(first), requests.onDecline(first)])
  expect(asked()).toEqual([
    ['updateMembership', { membership: { user_id: 'u10', status: 'accepted' }, spaceId: '5', id: '10' }],
  ])
  expect([requests.count, model.snacksCtrl.message]).toEqual([2, 'Request approved'])
})

test('a tap that was meant for the one before lets nobody in', async () => {
  const { requests, first, asked } = start()
  await requests.onApprove(first)
  const next = requests.list[0]
  if (!next) throw new Error('Nobody else asks')
  await requests.onApprove(next)
  expect([asked().length, requests.count]).toEqual([1, 2])
  // Longer than the 500 milliseconds in which the list ignores taps after an answer.
  await new Promise(resolve => setTimeout(resolve, 600))
  await requests.onApprove(next)
  expect([asked().length, requests.count]).toEqual([2, 1])
})

test('an answer that is refused leaves the request', async () => {
  // The second failure matters too: the list could not be read again, so the request still stands
  // in it and the refusal is shown.
  const { model, requests, first } = start(failure(500), failure(500))
  await requests.onDecline(first)
  expect([requests.count, first.isDeciding]).toEqual([3, false])
  expect(model.snacksCtrl.message).toBe('An error has occurred')
})

test.each([
  ['others have answered it', 422, 'This request is no longer open'],
  ['only the answer got lost', undefined, 'Request approved'],
])('a request that is gone when %s goes here too', async (_, status, said) => {
  // The list that is read again holds only request 2. As 10 is missing there, the status decides
  // the message: 422 means closed, none means that the approval went through.
  const { model, requests, first } = start(failure(status), [request('2', 'Anna')])
  await requests.onApprove(first)
  expect(requests.ids).toEqual(['2'])
  expect(model.snacksCtrl.message).toBe(said)
})
