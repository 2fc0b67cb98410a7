/*
 * Tries out the post editor, its drafts and the taking back of posts against a server that is
 * slow, refuses or loses its answers. A test starts an application on a table of answers, works in
 * an editor, and then looks at the requests that went out, the models, or what a small server in
 * memory has kept. Entries in `answers` can be replaced midway, which is how a server breaks down
 * and recovers. A restart is a second application that loads what the first has serialized, passed
 * through JSON as it would be in storage. Time is faked, so delays and repeated attempts pass when
 * a test moves the clock.
 */
import { observable, runInAction } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { SpaceGroupType, type Wire } from '../../api/ServerTypes'
import { failure, startApplication } from '../../core/applicationForTests'
import type { PickedMedia } from '../media/PickedMedia'
import type { Space } from '../spaces/Space'
import { News } from './News'
import { PostCreateOrEditForm } from './PostCreateOrEditForm'

// Vitest hoists this above the imports, so the editor gets this loader although its own import
// stands higher. No text typed here can then set off the loading of a page.
vi.mock('../../api/pagePreview', () => ({ loadPreview: async () => undefined }))

const picture = (name: string): PickedMedia => ({
  url: `file:///${name}`,
  filename: name,
  mime: 'image/jpeg',
  width: 4,
  height: 3,
  size: 1,
})
/**
 * The part of an upload request that these servers read. The time stamp gives a picture its place
 * among the others and lets a file be recognised when its answer was lost.
 */
type Upload = { attachment: { name: string }; postId: string; timestamp: number }

/** A server that keeps every file under its name, in capitals. */
const start = (answers: Parameters<typeof startApplication>[0] = {}) => {
  // Answers given by a test are spread last and so replace the defaults of the same name.
  const started = startApplication({
    createPostAttachment: ({ attachment: { name }, timestamp }: Upload) => ({
      id: name.toUpperCase(),
      original: `https://media/${name}`,
      timestamp,
    }),
    deletePostAttachment: undefined,
    // A bare post: it has neither text nor attachments, so reading it says nothing about what the
    // editor has changed.
    getPost: ({ postId }: { postId: string }) => ({ id: postId }),
    getSpaceNews: [],
    createPost: ({ post }: { post: Wire.Post4Export }) => ({ ...post, id: '1' }),
    updatePost: ({ post }: { post: Wire.Post4Export }) => ({ ...post, attachments: undefined }),
    ...answers,
  })
  const { model, sent } = started
  // The id of the tab of type `posts` is what a new post is sent with as its `tabId`.
  const space = model.spaces.addFromApi({ id: '5', type: 'community', tabs: [{ id: 't', type: 'posts' }] })
  // Without a record the post is new, with one it is an edit of a published post. A page serves as
  // the space of the post and also goes to the form, which keeps its drafts apart from those
  // written elsewhere.
  const write = (record?: Wire.Post, page?: Space) => {
    const post = new News(model, record)
    post.setSpace(page ?? space)
    return new PostCreateOrEditForm(post, page)
  }
  // Lists the parameters of every request of this name in the order of sending. Requests that
  // failed are among them, so a repeated attempt counts twice.
  const asked = (name: string) => sent.filter(([asked]) => asked === name).map(([, params]) => params)
  const deleted = () => (asked('deletePostAttachment') as { id: string }[]).map(({ id }) => id)
  return { ...started, write, asked, deleted }
}
/**
 * Moving the clock by nothing still runs the timers that are due and the promise callbacks that
 * follow. Answers that are ready get through, and those with a delay stay on their way.
 */
const settled = () => vi.advanceTimersByTimeAsync(0)

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a post goes out with its pictures in the order in which they were picked', async () => {
  // Each upload leaves its answer here, so that the test decides when and in which order they
  // arrive.
  const uploads: (() => void)[] = []
  const { write, asked, deleted } = start({
    createPostAttachment: ({ attachment: { name } }: Upload) =>
      new Promise(answer => uploads.push(() => answer({ id: name.toUpperCase() }))),
  })
  const form = write()
  expect(form.canSave).toBe(false)
  form.descriptionField.setValue('Fresh bread')
  expect(form.canSave).toBe(true)
  form.setPostMediaFromSelector([picture('a'), picture('b'), picture('c')])
  await settled()
  // Text alone was enough to save, but pictures that are still on their way hold the save back.
  expect(form.canSave).toBe(false)
  // The answers come for c, then b, then a, and the post must still name A, B, C.
  for (const arrive of uploads.reverse()) arrive()
  await settled()
  const stamps = (asked('createPostAttachment') as Upload[]).map(({ timestamp }) => timestamp)
  // The clock stands still while the three are picked, so the plain time would give one stamp for
  // all. They have to be distinct and rising, as the order of the pictures rests on them.
  expect(new Set(stamps).size).toBe(3)
  expect(stamps).toEqual([...stamps].sort((a, b) => a - b))

  // Saving twice at once, as a double tap would, must create one post.
  const [first] = await Promise.all([form.onSave(), form.onSave()])
  expect(first?.id).toBe('1')
  expect(asked('createPost')).toMatchObject([
    { spaceId: '5', tabId: 't', post: { description: 'Fresh bread', attachment_ids: ['A', 'B', 'C'] } },
  ])
  // Once published, the files belong to the post, and closing the editor must leave them alone.
  form.destroy()
  expect(deleted()).toEqual([])
})

test('a picture that the server refuses says so, and can be sent again to its old place', async () => {
  const { write, answers, asked } = start()
  const { createPostAttachment } = answers
  const form = write()
  // An error without any text must still mark the picture as failed.
  answers.createPostAttachment = Object.assign(failure(), { message: '' })
  form.setPostMediaFromSelector([picture('a')])
  await settled()
  answers.createPostAttachment = createPostAttachment
  form.setPostMediaFromSelector([picture('b')])
  await settled()
  const { media } = form.post
  // The places of failed pictures are counted from one, so the first of the two is 1.
  expect(media.mediaIndexWithError).toEqual([1])
  const [refused] = media.list
  if (refused) form.onReloadPostMedia(refused)
  await settled()
  expect(media.hasMediaErrors).toBe(false)
  // The uploads went out as a, b and a again, hence the gap in the middle. The repeated one
  // carries its first time stamp, which puts it before b once more.
  const [first, , again] = asked('createPostAttachment') as Upload[]
  expect(again?.timestamp).toBe(first?.timestamp)
})

test('a picture that did not arrive sets out again with the post', async () => {
  const { write, answers, asked } = start()
  const { createPostAttachment } = answers
  const form = write()
  form.descriptionField.setValue('Fresh bread')
  answers.createPostAttachment = failure()
  form.setPostMediaFromSelector([picture('a')])
  await settled()
  answers.createPostAttachment = createPostAttachment
  form.setPostMediaFromSelector([picture('b')])
  await settled()
  // Nobody asks for the picture again here: the save itself sends it once more before the post
  // goes out. A comes first though it arrived after B.
  await form.onSave()
  expect(asked('createPost')).toMatchObject([{ post: { attachment_ids: ['A', 'B'] } }])
})

test('a post that goes out without a picture says so', async () => {
  const { write, asked, model } = start({ createPostAttachment: failure(500) })
  const form = write()
  form.descriptionField.setValue('Fresh bread')
  form.setPostMediaFromSelector([picture('a')])
  await settled()
  // The second attempt, which comes with the save, is refused as well. The post is then published
  // without the picture instead of being held back, and the message names the picture by its
  // place, counted from one.
  await form.onSave()
  expect(asked('createPost')).toMatchObject([{ post: { attachment_ids: [] } }])
  expect(model.snacksCtrl.message).toBe('Failed to load media №1')
})

test('whatever was sent and not published is taken away again, however late it arrives', async () => {
  const late: (() => void)[] = []
  const { write, answers, deleted } = start()
  const form = write({
    id: '1',
    description: 'Old',
    attachments: [{ id: 'X', original: 'x.jpg', width: 1, height: 1 }],
  })
  form.setPostMediaFromSelector([picture('removed'), picture('unsaved')])
  await settled()
  // Index 0 is the published X, so index 1 is the picture named `removed`.
  form.onDeleteMedia(form.post.media.ids[1] ?? '')
  answers.createPostAttachment = ({ attachment }: Upload) =>
    new Promise(answer => late.push(() => answer({ id: attachment.name })))
  form.setPostMediaFromSelector([picture('late')])
  await settled()
  // `finish` gives the edit up, whereas `destroy` alone would keep it as a draft, as the next test
  // shows.
  form.finish()
  form.destroy()
  // X is not among them, since it belongs to the published post and the edit was not saved.
  expect(deleted()).toEqual(['REMOVED', 'UNSAVED'])
  // This upload ends after its editor has closed. No post will name the file, so it has to be
  // deleted as soon as its id is known. The id is in small letters because this answer returns the
  // name as it is.
  late[0]?.()
  await settled()
  expect(deleted()).toEqual(['REMOVED', 'UNSAVED', 'late'])
})

test('an editor that something else has closed leaves its text and files to the next one', async () => {
  const late: (() => void)[] = []
  const { write, answers, asked, deleted } = start()
  const form = write()
  form.descriptionField.setValue('Fresh bread')
  form.setPostMediaFromSelector([picture('a')])
  await settled()
  const { createPostAttachment } = answers
  answers.createPostAttachment = () => new Promise(answer => late.push(() => answer({ id: 'LATE' })))
  form.setPostMediaFromSelector([picture('b')])
  await settled()
  // Closed without `finish`, so the draft stays for the next editor of the same place.
  form.destroy()
  answers.createPostAttachment = createPostAttachment
  // The next editor has A already and sends b again, as it cannot know whether the first upload
  // will ever end. That gives B, so when the old upload arrives as LATE it is one too many and is
  // deleted.
  const next = write()
  await settled()
  late[0]?.()
  await settled()
  expect(next.description).toBe('Fresh bread')
  expect(deleted()).toEqual(['LATE'])
  await next.onSave()
  expect(asked('createPost')).toMatchObject([{ post: { attachment_ids: ['A', 'B'] } }])
  // After a successful save nothing is left for another editor to take up.
  next.destroy()
  expect(write().description).toBe('')
})

test.each([true, false])(
  'a post on its way is not begun again by the next editor, and arrives: %s',
  async arrives => {
    const { write, asked, answers } = start()
    let answer = () => {}
    answers.createPost = ({ post }: { post: Wire.Post4Export }) =>
      new Promise(resolve => {
        // A returned failure counts as a failed request, so one `resolve` serves both outcomes.
        answer = () => resolve(arrives ? { ...post, id: '1' } : failure(500))
      })
    const first = write()
    first.setDescription('One')
    const saving = first.onSave()
    await settled()
    const second = write()
    // The first text is on its way, so a new editor must start empty. Otherwise the same post
    // could be sent twice.
    expect([second.description, first.isHandedOver]).toEqual(['', false])
    second.setDescription('Two')
    answer()
    await saving
    expect(asked('updatePost')).toEqual([])
    second.destroy()
    // Two editors are opened in a row. If the first post has arrived, the draft `Two` is the only
    // one left and both show it. If it has failed, its draft `One` is free again and comes first,
    // and the next editor gets `Two`.
    const texts = [write(), write()].map(({ description }) => description)
    expect(texts).toEqual(arrives ? ['Two', 'Two'] : ['One', 'Two'])
  },
)

test('a saved edit takes away what it no longer shows', async () => {
  // A file that is already gone from the server must not spoil the save, so its deletion answers
  // 404 here.
  const { write, asked, deleted } = start({ deletePostAttachment: failure(404) })
  const attachments = ['X', 'Y'].map(id => ({ id, original: `${id}.jpg`, width: 1, height: 1 }))
  const mentions = [{ term: '@Anna', space: { id: '7' } }]
  const form = write({ id: '1', description: 'Ask @Anna', attachments, mentions })
  expect(form.hasChanges).toBe(false)
  form.onDeleteMedia('X')
  // A published photo stays on the server until the edit is saved, since readers still see it and
  // the user may yet give up.
  expect(deleted()).toEqual([])
  await form.onSave()
  expect(asked('updatePost')).toMatchObject([{ post: { id: '1', attachment_ids: ['Y'], mentions: [] } }])
  expect(deleted()).toEqual(['X'])
  // The editor works on a copy. The published post still has both photos, because the answer to
  // this update names no attachments that could replace them.
  expect(form.sourcePost.media.ids).toEqual(['X', 'Y'])
})

const files = (...ids: string[]) => ids.map(id => ({ id, original: `${id}.jpg`, width: 1, height: 1 }))

const record = { id: '1', description: 'Bread', space: { id: '5' }, attachments: files('X') }
test.each<[string, (form: PostCreateOrEditForm) => Promise<unknown>]>([
  ['saved', form => form.onSave()],
  [
    'saved by somebody who goes on at once',
    form => {
      // The save is still under way when its editor closes, and has to run to its end with the
      // right photos.
      const saved = form.onSave()
      form.destroy()
      return saved
    },
  ],
  [
    'left, and taken up again',
    form => {
      form.destroy()
      // The published post learns of Y between the two editors. The draft must be laid over this
      // newer state and not over the one in which it was begun.
      form.sourcePost.setFromApi({ ...record, attachments: files('X', 'Y') })
      return new PostCreateOrEditForm(form.sourcePost).onSave()
    },
  ],
])('a photo that somebody else has added is not taken away by better words that are %s', async (_, save) => {
  const { model, answers, asked } = start()
  const form = new PostCreateOrEditForm(model.posts.addFromApi(record))
  // The editor was opened when the post had X alone, and the server now has Y too. A save that
  // sent the list it knew would remove Y, so in the first two cases the post has to be read again
  // before the update goes out.
  answers.getPost = { ...record, attachments: files('X', 'Y') }
  form.setDescription('Fresh bread')
  await save(form)
  expect(asked('updatePost')).toMatchObject([
    { post: { description: 'Fresh bread', attachment_ids: ['X', 'Y'] } },
  ])
})

test('a photo that was taken out leaves the server, too, when the answer to the edit gets lost', async () => {
  const { model, answers, deleted } = start()
  const form = new PostCreateOrEditForm(model.posts.addFromApi({ ...record, attachments: files('X', 'Y') }))
  answers.getPost = { ...record, attachments: files('X', 'Y') }
  // The update takes effect, since the post is read without X from now on, but the answer is a
  // failure. Only reading the post again can show that the edit was saved, and the file of X has
  // still to be deleted after that.
  answers.updatePost = () => {
    answers.getPost = { ...record, attachments: files('Y') }
    return failure()
  }
  form.onDeleteMedia('X')
  await form.onSave()
  expect(deleted()).toEqual(['X'])
})

/** Its server shows with a post whatever is sent for it, saved or not. */
const editPublished = () => {
  // State of the small server: the text, the attachments and a counter from which the files get
  // the ids 1, 2, 3.
  let [{ description }, shown, sent] = [record, files('X') as Wire.PostAttachment[], 0]
  const read = () => ({ ...record, description, attachments: shown })
  const started = start({
    // The file is attached to the published post at once, before any save. That is why an editor
    // that is given up has something to clean.
    createPostAttachment: ({ timestamp }: Upload) => {
      const file = { id: `${++sent}`, original: 'a.jpg', width: 1, height: 1, timestamp }
      shown = [...shown, file]
      return file
    },
    deletePostAttachment: ({ id }: { id: string }) => {
      shown = shown.filter(file => file.id !== id)
    },
    getPost: read,
    // What the update does not name is dropped from the post, so a list that misses a photo shows
    // up in `shown`.
    updatePost: ({ post }: { post: Wire.Post4Export }) => {
      description = post.description
      shown = shown.filter(({ id }) => post.attachment_ids.includes(id))
      return read()
    },
  })
  // The post is kept by the model, so reading it again with `getSinglePost` changes the very post
  // that the editor was opened on.
  const post = started.model.posts.addFromApi(read())
  const form = new PostCreateOrEditForm(post)
  return { ...started, form, post, shown: () => shown.map(({ id }) => id) }
}
type Edited = ReturnType<typeof editPublished>

test.each<[photo: string, edit: (edited: Edited) => unknown, shown: string[]]>([
  [
    'taken out again is not saved with other words',
    ({ form }) => {
      // The last of the photos is the one that was just added. X stays, and the new words must not
      // bring the other back.
      form.onDeleteMedia(form.post.media.ids.at(-1) ?? '')
      form.setDescription('Fresh bread')
      return form.onSave()
    },
    ['X'],
  ],
  [
    'given up after a failed save is taken away',
    async ({ app, answers, form }) => {
      const { updatePost } = answers
      // The save fails but the photo is already on the server with the post, so giving up has to
      // delete it.
      answers.updatePost = failure(500)
      form.setDescription('Fresh bread')
      await form.onSave()
      answers.updatePost = updatePost
      app.finishForm(form)
    },
    ['X'],
  ],
  [
    'given up after a restart is taken away',
    async ({ app, model, post }) => {
      // The draft goes through JSON and is loaded anew. Reading the post then brings the added
      // photo as if it were published, and the editor must still know it as its own unsaved
      // change, or giving up would leave it there.
      const saved = JSON.parse(JSON.stringify(model.postDrafts.serialize()))
      model.postDrafts.clear()
      model.postDrafts.load(saved)
      await app.getSinglePost('1')
      const again = new PostCreateOrEditForm(post)
      expect(again.hasChanges).toBe(true)
      app.finishForm(again)
    },
    ['X'],
  ],
  [
    'sent once more after a lost answer is there once',
    async ({ answers, form }) => {
      // The server stores b as 2 but the answer is lost, so the editor never learns that id. The
      // save sends b again, which makes it 3. With a stored as 1, the post must end with X, 1 and
      // 3, without the double 2.
      const send = answers.createPostAttachment as (upload: Upload) => unknown
      answers.createPostAttachment = (upload: Upload) => {
        send(upload)
        return failure()
      }
      form.setPostMediaFromSelector([picture('b')])
      await settled()
      answers.createPostAttachment = send
      await form.onSave()
    },
    ['X', '1', '3'],
  ],
  [
    'saved just before the network went stays',
    async ({ app, answers, form }) => {
      const { getPost, updatePost } = answers
      // The change is stored, yet both its answer and the reading that could confirm it fail. The
      // editor has to go on as if nothing was saved until a later reading shows the change.
      answers.updatePost = (change: unknown) => {
        answers.getPost = failure()
        ;(updatePost as (change: unknown) => unknown)(change)
        return failure()
      }
      form.setDescription('Fresh bread')
      await form.onSave()
      expect(form.hasChanges).toBe(true)
      answers.getPost = getPost
      await app.getSinglePost('1')
      // The post now reads just as the editor wanted it, so the change counts as saved. Closing
      // the editor must then keep photo 1.
      expect(form.hasChanges).toBe(false)
      form.destroy()
    },
    ['X', '1'],
  ],
])('a photo that is added to a published post and %s', async (_, edit, shown) => {
  const edited = editPublished()
  edited.form.setPostMediaFromSelector([picture('a')])
  await settled()
  await edit(edited)
  await settled()
  // The server and the post in the model must agree on what is left.
  expect(edited.shown()).toEqual(shown)
  expect(edited.post.media.serverIds).toEqual(shown)
})

test('what others change meanwhile stays, unless the user has changed the same', async () => {
  const { write, asked } = start()
  const form = write({ id: '1', description: 'Bred', attachments: files('X') })
  const { sourcePost } = form
  // The user has not touched anything yet, so the editor simply follows what others save.
  sourcePost.setFromApi({ id: '1', description: 'Bread', attachments: files('X', 'Y') })
  expect(form).toMatchObject({ hasChanges: false, description: 'Bread' })

  form.onDeleteMedia('X')
  // Removing X changed the photos but not the text, so `Fresh bread` is taken over along with the
  // new Z.
  sourcePost.setFromApi({ id: '1', description: 'Fresh bread', attachments: files('X', 'Y', 'Z') })
  form.setDescription('Fresh bread!')
  // From here on the text is the user's own, and `Stale bread` does not replace it. The photos
  // combine both sides: X, Y, Z from others without the X that the user took out leaves Y and Z.
  sourcePost.setFromApi({ id: '1', description: 'Stale bread' })
  await form.onSave()
  expect(asked('updatePost')).toMatchObject([
    { post: { description: 'Fresh bread!', attachment_ids: ['Y', 'Z'] } },
  ])
})

test.each([{ isTried: false }, { isTried: true }])(
  'whoever gives up a photo that seemed lost takes it away, and undoes nothing that others have changed: %j',
  async ({ isTried }) => {
    const { app, asked, answers, deleted, model, write } = start({ updatePost: failure() })
    model.profile.setFromApi({ id: '1' })
    const form = write({ id: '1', description: 'Bred', attachments: files('X') })
    // The upload arrives and its answer is lost. The post then shows a file A with the same time
    // stamp, which is all that tells the editor whose file it is. Somebody else has corrected the
    // text in the same moment.
    answers.createPostAttachment = ({ timestamp }: Upload) => {
      const attachments = [...files('X'), { ...files('A')[0], id: 'A', timestamp }]
      answers.getPost = { id: '1', description: 'Bread', attachments }
      return failure()
    }
    form.setPostMediaFromSelector([picture('a')])
    await settled()
    if (isTried) {
      form.setDescription('Brad')
      await form.onSave()
    }
    // With `isTried` a save has already sent an update that failed. Counting from here shows that
    // giving up adds none, because `Bread` is not what the user sent and so is not theirs to undo.
    const tried = asked('updatePost').length
    app.finishForm(form)
    await settled()
    expect(deleted()).toEqual(['A'])
    expect(asked('updatePost')).toHaveLength(tried)
  },
)

// The user sent `Brad` without X, over `Bred` with X. Text and photos are judged apart, and a part
// goes back only if it still is what was sent. In the first case neither is, so no update follows.
// In the second the photos are empty as sent, so X returns while `Bread` stays. In the third the
// text is `Brad` and turns back to `Bred`, but the photos hold a Y that others have added, and
// stay as they are.
test.each([
  { now: { description: 'Bread', attachments: files('X', 'Y') } },
  { now: { description: 'Bread' }, restored: { description: 'Bread', attachment_ids: ['X'], mentions: [] } },
  {
    now: { description: 'Brad', attachments: files('Y') },
    restored: { description: 'Bred', attachment_ids: ['Y'] },
  },
])(
  'whoever gives up a change that has failed undoes nothing that others have changed since: %j',
  async ({ now, restored }) => {
    const { app, asked, answers, model, write } = start({ updatePost: failure() })
    model.profile.setFromApi({ id: '1' })
    const form = write({ id: '1', description: 'Bred', attachments: files('X') })
    form.setDescription('Brad')
    form.onDeleteMedia('X')
    await form.onSave()
    // The server works again when the change is given up, so its state can be read and corrected
    // at once.
    Object.assign(answers, { getPost: { id: '1', ...now }, updatePost: { id: '1' } })
    const tried = asked('updatePost').length
    app.finishForm(form)
    await settled()
    expect(asked('updatePost').slice(tried)).toMatchObject(restored ? [{ post: restored }] : [])
    // Whether or not something had to be restored, the matter is settled and nothing waits to be
    // tried again.
    expect(model.withdrawals.serialize()).toEqual([])
  },
)

test('an edit that goes on after a restart undoes nothing that others have changed meanwhile', async () => {
  const before = start()
  const form = before.write({ id: '1', description: 'Bred', attachments: files('X') })
  form.onDeleteMedia('X')
  form.setPostMediaFromSelector([picture('a')])
  await settled()
  const after = start()
  // The draft holds what the user did, X out and A in, and not a finished state of the post. Laid
  // over X and Y it gives Y and A, and the text that the user left alone is the newer `Bread`.
  after.model.postDrafts.load(JSON.parse(JSON.stringify(before.model.postDrafts.serialize())))
  const again = after.write({ id: '1', description: 'Bread', attachments: files('X', 'Y') })
  expect(again.description).toBe('Bread')
  expect(again.post.media.serverIds).toEqual(['Y', 'A'])
})

test('a post that somebody else has deleted leaves the feeds, and the editor keeps its text', async () => {
  // The update finds no post, and neither does reading it. The id then joins `goneIds`, by which
  // each list leaves it out.
  const { write, model } = start({ updatePost: failure(404), getPost: failure(404) })
  const form = write({ id: '1', description: 'Bread' })
  form.setDescription('Fresh bread')
  await form.onSave()
  expect(model.posts.goneIds.has('1')).toBe(true)
  expect(form).toMatchObject({ description: 'Fresh bread', canSave: true })
})

// The new post belongs to a community. With the filter for the self-employed it must stay out of
// the main feed, but the list of its own space shows it in both cases.
test.each([
  { filter: SpaceGroupType.All, feed: ['9', '8', '7'] },
  { filter: SpaceGroupType.SelfEmployed, feed: ['8', '7'] },
])(
  'a new post is at the top of its lists, though these cannot be read again: %j',
  async ({ filter, feed }) => {
    const { app, model, answers, write } = start({
      createPost: { id: '9' },
      getMainNews: [{ id: '8' }, { id: '7' }],
      getSpaceNews: [{ id: '8' }],
      getEntitySocialStatus: {},
    })
    // Set on the filters directly, as `setFilter` of the list would start a request of its own.
    model.newsFilters.setFilter(filter)
    const { newsList } = model.spacePages.open('5')
    // Both lists have to be read once before the save, because a new post is not put into a list
    // that was never read.
    await Promise.all([app.getMainNews(), app.loadSpaceNews(newsList)])
    // From now on no list can be read again, so the 9 can only come from the editor's own answer.
    Object.assign(answers, { getMainNews: failure(500), getSpaceNews: failure(500) })
    const form = write()
    form.setDescription('Fresh bread')
    await form.onSave()
    await settled()
    const shown = [model.mainNewsList.mixedPosts, newsList.list].map(list => list.map(({ id }) => id))
    expect(shown).toEqual([feed, ['9', '8']])
  },
)

test('a failed save keeps everything, says so, and can be made again', async () => {
  const { write, answers, model, deleted } = start({ createPost: failure(500) })
  const form = write()
  form.descriptionField.setValue('Fresh bread')
  form.setPostMediaFromSelector([picture('a')])
  await settled()
  // A failed save resolves to nothing and does not throw. The caller tells success by the returned
  // post.
  expect(await form.onSave()).toBeUndefined()
  expect(model.snacksCtrl.message).not.toBe('')
  expect(deleted()).toEqual([])
  expect(form).toMatchObject({ description: 'Fresh bread', canSave: true })
  // An answer without content is still a success, and the post of the form is what comes back.
  answers.createPost = undefined
  expect(await form.onSave()).toBe(form.post)
})

// `author` is the space chosen after the first lost answer, and `last` the one for which the post
// finally goes out. The last row goes from 5 to 6 and back to 5, with an attempt for each.
test.each([
  { isRestarted: false, author: '5', last: '5' },
  { isRestarted: true, author: '5', last: '5' },
  { isRestarted: false, author: '6', last: '6' },
  { isRestarted: true, author: '6', last: '6' },
  { isRestarted: false, author: '6', last: '5' },
])(
  'a post whose answers are lost is there once, with restart: $isRestarted, by $author and at last by $last',
  async ({ isRestarted, author, last }) => {
    let kept: Wire.Post[] = [{ id: '1', space: { id: '5' } }]
    let isOffline = false
    const server = {
      // The post is stored before the connection goes, so every attempt leaves a post that the
      // editor does not know of. The id names the space, which shows later which attempt has
      // survived.
      createPost: ({ post, spaceId }: { post: Wire.Post4Export; spaceId: string }) => {
        kept.push({ ...JSON.parse(JSON.stringify(post)), id: `by ${spaceId}`, space: { id: spaceId } })
        isOffline = true
        return failure()
      },
      getSpaceNews: ({ spaceId }: { spaceId: string }) =>
        isOffline ? failure() : kept.filter(({ space }) => space?.id === spaceId),
      deletePost: ({ id }: { id: string }) => {
        kept = kept.filter(post => post.id !== id)
      },
    }
    const { write, model } = start(server)
    const form = write()
    form.descriptionField.setValue('Fresh bread')
    expect(await form.onSave()).toBeUndefined()
    isOffline = false
    // Chosen before the drafts are serialized, so a restarted editor has to know both the space it
    // was tried for and the new one.
    if (author !== '5') form.setSpace(model.spaces.addFromApi({ id: author, type: 'community' }))
    const after = start(server)
    after.model.postDrafts.load(JSON.parse(JSON.stringify(model.postDrafts.serialize())))
    await vi.advanceTimersByTimeAsync(60_000)
    const again = isRestarted ? after.write() : form
    again.setAuthorsList(['5', author].map(id => again.model.spaces.addFromApi({ id, type: 'community' })))
    // The text now differs from what the server stored, so finding the earlier post is not enough:
    // the result must carry the new words.
    again.descriptionField.setValue('Fresh bread!')
    // The answer to this one is lost too.
    if (author !== '5') expect(await again.onSave()).toBeUndefined()
    isOffline = false
    again.setSpace(again.model.spaces.addFromApi({ id: last, type: 'community' }))
    expect(await again.onSave()).toMatchObject({ id: `by ${last}`, description: 'Fresh bread!' })
    // Post 1 was there before and must not be mistaken for an attempt. Of the user's own posts
    // just one is left, and those made for another space have been deleted.
    expect(kept.map(({ id }) => id)).toEqual(['1', `by ${last}`])
  },
)

test('a post that was tried for a deleted space can be published for another', async () => {
  // The news of the first space answer 404, so nothing can be looked up there. That must not keep
  // the post from going out for another space.
  const { write, answers, model } = start({ createPost: failure(500), getSpaceNews: failure(404) })
  const form = write()
  form.descriptionField.setValue('Fresh bread')
  expect(await form.onSave()).toBeUndefined()
  answers.createPost = { id: '7' }
  form.setSpace(model.spaces.addFromApi({ id: '6', type: 'community' }))
  expect(await form.onSave()).toMatchObject({ id: '7' })
})

test('an editor that was never closed finds its text, mentions and files after a restart', async () => {
  const before = start({
    // The upload of b never ends, so the draft is saved with one file that has its id and one that
    // has not.
    createPostAttachment: ({ attachment: { name } }: Upload) =>
      name === 'a' ? { id: 'A' } : new Promise(() => {}),
  })
  const form = before.write()
  before.model.mentions.setFromApi([{ id: '7', alias: 'Bakery' }])
  form.descriptionField.setValue('Fresh bread at @bakery')
  form.setPostMediaFromSelector([picture('a'), picture('b')])
  form.setSpace(before.model.spaces.addFromApi({ id: '6', type: 'community' }))
  // An editor in which nothing was changed leaves no draft, so a single entry is saved below.
  before.write({ id: '9', description: 'Untouched' })
  await settled()
  const saved = JSON.parse(JSON.stringify(before.model.postDrafts.serialize()))
  expect(saved).toMatchObject([{ place: '' }])

  const after = start()
  after.model.postDrafts.load(saved)
  const page = after.model.spaces.addFromApi({ id: '6', type: 'community' })
  // The draft was begun outside any page, so an editor on the page of a space does not take it,
  // although that space is the one chosen in it.
  expect(after.write(undefined, page).description).toBe('')
  const again = after.write()
  await settled()
  expect(again.description).toBe('Fresh bread at @bakery')
  expect(again.mentionCtrl.mentions4Export).toEqual([{ term: '@bakery', space_id: '7' }])
  // A kept its id through the restart, and b alone is sent again.
  expect(after.asked('createPostAttachment')).toHaveLength(1)
  const authors = observable.array<Space>([], { deep: false })
  again.followAuthors(() => authors.slice())
  // The list of authors is still empty, so the chosen space 6 cannot be shown and the editor
  // stands at 5. The draft must keep the 6 meanwhile, or a second restart at this point would lose
  // the choice.
  expect([again.space?.id, again.canChooseAuthor]).toEqual(['5', false])
  expect(again.serialize().space_id).toBe('6')
  // The authors arrive later, as they would from the network. The editor follows the list and
  // turns to 6 as soon as it is there.
  runInAction(() =>
    authors.replace(['5', '6'].map(id => after.model.spaces.addFromApi({ id, type: 'community' }))),
  )
  expect([again.space?.id, again.canChooseAuthor]).toEqual(['6', true])
  expect(again.post.media.list.map(({ idFromApi }) => idFromApi)).toEqual(['A', 'B'])
  // Giving up removes both the files and the draft, including the file that came from before the
  // restart.
  again.finish()
  expect(after.deleted()).toEqual(['A', 'B'])
  expect(after.model.postDrafts.serialize()).toEqual([])
  expect(after.write().description).toBe('')
})

// `delay` is how long the post takes to appear on the server, and `offline` how long requests fail
// after that attempt, as a lost connection or with the given status.
test.each([
  { what: 'it has arrived' },
  { what: 'it arrives only later', delay: 4000 },
  { what: 'there is no network at first', offline: 25_000 },
  { what: 'the server has too much to do at first', offline: 25_000, status: 429 },
  { what: 'the application ends meanwhile', offline: 5000, isRestarted: true },
])(
  'a new post that was given up after a lost answer is read by nobody, when $what',
  async ({ delay = 0, offline = 0, status, isRestarted }) => {
    let kept: Wire.Post[] = []
    let isOffline = false
    const answer = (value: unknown) => (isOffline ? failure(status) : value)
    const server = {
      createPost: ({ post }: { post: Wire.Post4Export }) => {
        // The post is stored although the request fails. With a delay of 4000 a first look finds
        // nothing, so one look is not enough to call it settled.
        setTimeout(() => kept.push({ ...JSON.parse(JSON.stringify(post)), id: '1' }), delay)
        isOffline = offline > 0
        return failure()
      },
      getSpaceNews: () => answer(kept),
      deletePost: ({ id }: { id: string }) => {
        // A deletion that fails must not change anything, otherwise the test would pass without a
        // second attempt.
        if (!isOffline) kept = kept.filter(post => post.id !== id)
        return answer(undefined)
      },
      deletePostAttachment: () => answer(undefined),
    }
    const before = start(server)
    before.model.profile.setFromApi({ id: '1' })
    const form = before.write()
    form.descriptionField.setValue('Too early')
    form.setPostMediaFromSelector([picture('a')])
    await settled()
    expect(await form.onSave()).toBeUndefined()
    before.app.finishForm(form)
    form.destroy()
    await vi.advanceTimersByTimeAsync(1000)
    // One second after giving up, what is still to be taken back is serialized, so that a second
    // application can carry on with it.
    const saved = JSON.parse(JSON.stringify(before.model.withdrawals.serialize()))
    const after = isRestarted ? start(server) : before
    if (isRestarted) {
      // The first application is ended before the second takes over the unfinished work.
      before.app.epoch.end()
      after.model.profile.setFromApi({ id: '1' })
      after.model.withdrawals.load(saved)
      after.app.settleWithdrawals()
    }
    await vi.advanceTimersByTimeAsync(offline)
    isOffline = false
    // Enough time for further attempts after the network has returned, and for the post that
    // appears only after four seconds.
    await vi.advanceTimersByTimeAsync(20_000)
    expect(kept).toEqual([])
    // The picture that was sent for the post has to go as well as the post.
    expect(after.deleted()).toContain('A')
    expect(after.model.withdrawals.serialize()).toEqual([])
  },
)

test('a change that was given up after a lost answer is taken back, with the photos that came with it', async () => {
  const mentions = [{ term: '@Anna', space: { id: '7' } }]
  const { app, asked, answers, deleted, model, write } = start()
  model.profile.setFromApi({ id: '1' })
  const attachments = [{ id: 'X', original: 'x.jpg', width: 1, height: 1 }]
  const form = write({ id: '1', description: 'Old', attachments, mentions })
  form.setDescription('New')
  form.setPostMediaFromSelector([picture('a')])
  await settled()
  // The answer is lost and reading the post fails too, so it stays open whether the change has
  // arrived.
  answers.updatePost = () => {
    answers.getPost = failure()
    return failure()
  }
  await form.onSave()
  answers.updatePost = undefined
  // Now it turns out that it had: the post shows the new text and the added photo.
  answers.getPost = { id: '1', description: 'New', attachments: files('X', 'A') }
  app.finishForm(form)
  await settled()
  // The whole former state is sent back, text, photos and mentions, and A is then deleted since no
  // post names it any more.
  expect(asked('updatePost').at(-1)).toMatchObject({
    post: {
      id: '1',
      description: 'Old',
      attachment_ids: ['X'],
      mentions: [{ term: '@Anna', space_id: '7' }],
    },
  })
  expect(deleted()).toEqual(['A'])
})

// If the first change did not arrive, there is nothing to undo and `New` is sent twice. If it did,
// `Old` goes out in between to take it back, and the second `New` must come after that.
test.each([
  { hasArrived: false, sent: ['New', 'New'] },
  { hasArrived: true, sent: ['New', 'Old', 'New'] },
])(
  'a change that was given up while the server was down stays when it is made again: %j',
  async ({ hasArrived, sent }) => {
    let kept: Wire.Post = { id: '1', description: 'Old' }
    let isDown = false
    const { app, asked, answers, model, write } = start({ getPost: () => (isDown ? failure(500) : kept) })
    const save = ({ post: { description } }: { post: Wire.Post4Export }) => {
      kept = { ...kept, description }
      return kept
    }
    answers.updatePost = (change: { post: Wire.Post4Export }) => {
      if (hasArrived) save(change)
      // The server is down from the first save on, so giving up cannot be completed before the
      // user makes the change again.
      isDown = true
      return failure(500)
    }
    model.profile.setFromApi({ id: '1' })
    const form = write(kept)
    form.setDescription('New')
    await form.onSave()
    app.finishForm(form)
    await settled()
    isDown = false
    answers.updatePost = save
    const again = write({ id: '1', description: 'Old' })
    again.setDescription('New')
    await again.onSave()
    // Time for any attempt that is still waiting. A late return to `Old` would show in what the
    // server keeps.
    await vi.advanceTimersByTimeAsync(20_000)
    expect(kept.description).toBe('New')
    const changes = asked('updatePost') as { post: Wire.Post4Export }[]
    expect(changes.map(({ post }) => post.description)).toEqual(sent)
  },
)

test.each([
  { isRestarted: false },
  { isRestarted: true },
  { isRestarted: false, delay: 4000 },
  { isRestarted: true, delay: 4000 },
])(
  'a post without an answer leaves its editor once it is found among the others: %j',
  async ({ isRestarted, delay = 0 }) => {
    const kept: Wire.Post[] = []
    // What arrives at once is not to be found yet.
    let isOffline = !delay
    const server = {
      createPost: ({ post }: { post: Wire.Post4Export }) => {
        // Stored after the delay while the request itself fails, so the editor is left with a post
        // of unknown fate.
        setTimeout(() => kept.push({ ...JSON.parse(JSON.stringify(post)), id: '1' }), delay)
        return failure()
      },
      // Without a delay the news fail at first, and with one they can be read but the post is
      // missing. Either way the first look finds nothing.
      getSpaceNews: () => (isOffline ? failure() : kept),
      getMainNews: () => kept,
      getEntitySocialStatus: {},
    }
    const before = start(server)
    const form = before.write()
    form.setDescription('Fresh bread')
    await form.onSave()
    form.destroy()
    // The draft is still there after the editor has closed, as nothing yet shows that the post was
    // published.
    const saved = JSON.parse(JSON.stringify(before.model.postDrafts.serialize()))
    const after = isRestarted ? start(server) : before
    if (isRestarted) {
      await settled()
      before.app.epoch.end()
      after.model.postDrafts.load(saved)
      void after.app.recognisePosts()
    }
    isOffline = false
    await vi.advanceTimersByTimeAsync(10_000)
    // Ten seconds cover the delay of four. Finding the post among the news ends the draft, so the
    // next editor starts empty.
    expect(after.model.postDrafts.serialize()).toEqual([])
    expect(after.write().description).toBe('')
    expect(after.model.mainNewsList.mixedPosts).toMatchObject([{ description: 'Fresh bread' }])
    // The post was recognised and not withdrawn: it stays published and shows in the main feed.
    expect(after.asked('deletePost')).toEqual([])
  },
)

// If the change has arrived, the draft is done with and the later `Newer` shows. If it has not,
// the draft still holds the user's `New`, which covers `Newer`. Y in `takenOut` checks that a
// removed photo is deleted even when the restart came before the change was confirmed.
test.each([
  { hasArrived: true, isRestarted: false, shown: 'Newer' },
  { hasArrived: true, isRestarted: true, shown: 'Newer', takenOut: ['Y'] },
  { hasArrived: false, isRestarted: true, shown: 'New' },
])(
  'a change without an answer covers nothing that others write once it has arrived: %j',
  async ({ hasArrived, isRestarted, shown, takenOut = [] }) => {
    let kept: Wire.Post = { id: '1', description: 'Old', attachments: files('X', ...takenOut) }
    let isOffline = false
    const server = {
      updatePost: ({ post: { description } }: { post: Wire.Post4Export }) => {
        // The server drops Y from the post here, but its file still has to be deleted by a request
        // of its own.
        if (hasArrived) kept = { ...kept, description, attachments: files('X') }
        isOffline = true
        return failure()
      },
      getPost: () => (isOffline ? failure() : kept),
      getEntitySocialStatus: {},
    }
    const before = start(server)
    const form = before.write(kept)
    form.setDescription('New')
    for (const id of takenOut) form.onDeleteMedia(id)
    await form.onSave()
    const saved = JSON.parse(JSON.stringify(before.model.postDrafts.serialize()))
    const after = isRestarted ? start(server) : before
    isOffline = false
    if (isRestarted) {
      before.app.epoch.end()
      after.model.postDrafts.load(saved)
      void after.app.recognisePosts()
    } else form.destroy()
    // The change has to be recognised before somebody writes `Newer`. Afterwards the text on the
    // server would no longer match what was sent.
    await settled()
    kept = { ...kept, description: 'Newer' }
    expect(after.write(kept).description).toBe(shown)
    expect(after.deleted()).toEqual(takenOut)
  },
)

test('a change on its way is shown by its own editor, and both of two new posts outlive a restart', async () => {
  // Neither request is ever answered, so all three posts stay on their way to the end of the test.
  const { app, model, write, answers } = start({ createPost: () => new Promise(() => {}) })
  answers.updatePost = () => new Promise(() => {})
  const change = write({ id: '1', description: 'Old' })
  change.setDescription('New')
  void change.onSave()
  change.destroy()
  const again = write({ id: '1', description: 'Old' })
  // The change is held by the editor that is sending it, so a second one shows the published text.
  // `findSending` leads from there to the first.
  expect(again.description).toBe('Old')
  expect(model.postDrafts.findSending(again)).toBe(change)
  app.navigateToCreateOrEditPostScreen(again)
  for (const text of ['One', 'Two']) {
    const form = write()
    form.setDescription(text)
    void form.onSave()
  }
  const texts = model.postDrafts.serialize().map(({ description }) => description)
  // The drafts hold the change and both new posts, in the order in which they were begun. The
  // second editor of post 1, in which nothing was written, adds none.
  expect(texts).toEqual(['New', 'One', 'Two'])
})
