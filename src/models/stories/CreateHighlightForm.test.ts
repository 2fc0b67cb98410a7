/*
 * Checks how the form for a highlight takes a photo and publishes it when the picker or the server
 * fails. The picker is replaced by spies, and the server by answers that keep their own record of
 * published stories. That record shows whether a repeated attempt would publish the same photo
 * twice.
 */
import { expect, test, vi } from 'vitest'
import { failure, startApplication } from '../../core/applicationForTests'
import { mediaPicker } from '../../platform/mediaPicker'
import { Space } from '../spaces/Space'
import { CreateHighlightForm } from './CreateHighlightForm'

const camera = ({ selectFromCamera }: CreateHighlightForm) => selectFromCamera('photo')
const gallery = ({ selectFromGallery }: CreateHighlightForm) => selectFromGallery()

test.each([
  ['the camera is refused', camera, 'An error has occurred'],
  ['the camera is closed again', camera, ''],
  ['the gallery does not open', gallery, 'An error has occurred'],
  ['the gallery is closed again', gallery, ''],
])('%s: there is no photo, the menu is gone, and only a failure is told', async (_, pick, said) => {
  const { app, model } = startApplication()
  vi.spyOn(mediaPicker, 'requestCamera').mockResolvedValue(said ? 'denied' : 'granted')
  // Resolving to undefined stands for a picker closed without a photo, which must stay silent,
  // unlike a refusal or a rejection.
  vi.spyOn(mediaPicker, 'take').mockResolvedValue(undefined)
  const choose = vi.spyOn(mediaPicker, 'choose')
  if (said) choose.mockRejectedValue(new Error('No gallery'))
  else choose.mockResolvedValue(undefined)
  const form = new CreateHighlightForm(new Space({ id: '5', name: 'Lantern Coffee' }))
  // The menu is opened first, so that finding it hidden afterwards shows that picking has closed
  // it.
  app.showMenuModal([])
  await pick(form)
  expect(model.snacksCtrl.message).toBe(said)
  expect(app.modal.isVisible).toBe(false)
  expect(form.highlight.storyPreviewfile).toBeUndefined()
})

const photo = {
  url: 'blob:1',
  filename: 'photo.jpg',
  mime: 'image/jpeg',
  width: 9,
  height: 16,
  size: 1000,
}

test.each([
  ['was lost on the way', true, 1],
  ['never came in', false, 2],
])(
  'a photo whose first try %s is published once, and shown as soon as it is there',
  async (_, isStored, tries) => {
    const told = ['an older one']
    let posts = 0
    const { model } = startApplication({
      getStories: () => ({ stories: told.map(id => ({ id })) }),
      // The space appears among the highlights only once the second story is stored.
      getHighlightsList: () => (told.length > 1 ? [{ id: '5', space: { id: '5' } }] : []),
      createSpaceHighlight: () => {
        posts += 1
        // The first try is answered with a failure in both cases, but stores the story only in the
        // first one. A second try stores it in any case, so publishing again after a lost answer
        // would leave three entries in told.
        if (posts > 1 || isStored) told.push('this one')
        return posts > 1 ? undefined : failure(isStored ? undefined : 500)
      },
    })
    const form = new CreateHighlightForm(new Space({ id: '5' }))
    form.highlight.setMediaSelectorFile(photo)
    await form.onCreate()
    // A stored photo leaves nothing to send, while one that never came in remains as a change for
    // the next try.
    expect([form.sending, form.hasChanges]).toEqual([false, !isStored])
    // The list may be filled after onCreate has resolved, so it is polled rather than read once.
    await vi.waitFor(() => expect(model.highlightsList.ids).toEqual(isStored ? ['5'] : []))
    if (!isStored) await form.onCreate()
    expect([model.snacksCtrl.message, posts, told]).toEqual(['', tries, ['an older one', 'this one']])
  },
)

test('a photo that never came in is not taken for what somebody else has told since', async () => {
  const told = [{ id: 'an older one', inserted_at: '2020-01-01T00:00:00Z' }]
  // Only the first call fails; later ones return undefined, which counts as success.
  const createSpaceHighlight = vi.fn().mockReturnValueOnce(failure(500))
  startApplication({ getStories: () => ({ stories: told }), getHighlightsList: [], createSpaceHighlight })
  const form = new CreateHighlightForm(new Space({ id: '5' }))
  form.highlight.setMediaSelectorFile(photo)
  await form.onCreate()
  // Dated a minute ahead, this story is newer than the failed try, so its time alone could make it
  // look like the lost photo.
  told.push({ id: 'by a colleague', inserted_at: new Date(Date.now() + 60_000).toISOString() })
  expect(await form.findUnsent()).toBe(true)
  // As the photo still counts as unsent, it goes out again, which makes two calls in all.
  await form.onCreate()
  expect([createSpaceHighlight.mock.calls.length, form.hasChanges]).toEqual([2, false])
})
