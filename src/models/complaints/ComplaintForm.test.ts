/*
 * Checks that a complaint counts as sent when the server stored it but the answer failed: the form
 * finishes, and the request goes out just once.
 */
import { expect, test } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { failure, startApplication } from '../../core/applicationForTests'
import { ComplaintForm } from './ComplaintForm'

test('a complaint whose answer was lost counts as sent', async () => {
  // Another post is already reported, so having some complaint is not enough to pass.
  const stored: Wire.Complaint[] = [{ id: '1', is_author: true, post: { id: 'other' } }]
  const { app, sent } = startApplication({
    getUserComplaints: () => stored,
    createComplaint: () => {
      stored.push({ id: '2', is_author: true, post: { id: 'p' } })
      return failure()
    },
  })
  await app.getUserComplaints()
  const form = new ComplaintForm({ contentType: 'postPreview', backToParams: { post: { id: 'p' } } })
  await form.send()
  expect(form.isFinished).toBe(true)
  expect(sent.filter(([name]) => name === 'createComplaint')).toHaveLength(1)
})
