/*
 * Builds a table of texts that a user can send in forms, posts and comments, hands it to
 * `tryChanges`, and then a smaller part of it to `tryRestarts`. A row opens what holds the text,
 * names the request, and reads the outcome with `held` from the stored state and, where it has
 * one, with `shown` from the models. The ids at the top come from a single read of the client's
 * state, which must be finished before the rows are built, since they close over those ids.
 */
import { change, client, type Started, there, tryChanges, tryRestarts } from './tableForTests'

const { core, openForm, sentForms } = await import('../operations/sentFormsForTests')
const { CommentsController } = await import('../../models/feed/CommentsController')
const { News } = await import('../../models/feed/News')
const { PostCreateOrEditForm } = await import('../../models/feed/PostCreateOrEditForm')
const { vi } = await import('vitest')

const { posts, spaces, comments } = await client.state()
const OWN = there(spaces.find(({ name }) => name === 'Lantern Coffee')).id
const OTHER = there(spaces.find(({ user_id, type }) => user_id === '2' && type === 'community')).id
const place = { own: OWN, other: OTHER }
const OWN_POST = there(posts.find(({ space_id }) => space_id === OWN)).id
/**
 * A comment of user 1 without a root comment. The whole record is kept, because the rows below
 * need its post, its id and its old text.
 */
const COMMENT = there(comments.find(({ user_id, root_comment_id }) => user_id === '1' && !root_comment_id))

/** Where the pages tell of it. */
const pages: Record<string, (started: Started) => boolean> = {
  'a changed community': ({ model }) => model.spaces.get(OWN)?.description === 'Tea for all',
  'opening hours': ({ model }) => JSON.stringify(model.spaces.get(OWN)?.tabs.list).includes('07:07'),
  contacts: ({ model }) => model.spaces.get(OWN)?.contacts?.email === 'tea@house.example',
  'the profile': ({ model }) => model.profile.space?.description === 'Tea for all',
}

const forms = Object.entries(sentForms).map(([what, row]) => {
  // The request is written as method and path with one space between: `POST /a` is split here, and
  // `core` is put before `/a` below.
  const [method, path] = row.request.split(' ')
  // Undefined for a form that `pages` does not name. Its row then has no `shown` and gets one try
  // instead of two.
  const page = pages[what]
  const sent = change({
    async find({ app }) {
      const form = await openForm(row, { ...place, app })
      // Some forms may have changes as soon as they open. Only the others are written in, so that
      // `waits` has something to find.
      if (!form.hasChanges) row.write(form)
      return form
    },
    press: ({ app }, form) => row.send(form, app),
    request: `${method} ${core}${path}`,
    held: state => row.stored(state, place),
    shown: page && (started => Number(page(started))),
    from: 0,
    to: 1,
    waits: form => form.hasChanges,
    leaves: ({ app }, form) => app.leaveForm(form, { question: 'form.reset' }),
    closes: 1,
    isUnknowable: what === 'a letter to the support service',
    isFound: ['a complaint', 'a new community'].includes(what),
    tries: page ? 2 : 1,
  })
  return [what, sent] as const
})

/**
 * What both post rows share; they differ in the form that `editor` makes. With `from: 0` and `to:
 * 1`, their `held` and `shown` have to return numbers.
 */
const writePost = (editor: (started: Started) => Promise<InstanceType<typeof PostCreateOrEditForm>>) => ({
  async find(started: Started) {
    const form = await editor(started)
    started.app.navigateToCreateOrEditPostScreen(form)
    form.setDescription('Tea for all')
    return form
  },
  press: (_: Started, form: InstanceType<typeof PostCreateOrEditForm>) => form.onSave(),
  waits: (form: InstanceType<typeof PostCreateOrEditForm>) => form.hasChanges,
  leaves: ({ app }: Started, form: InstanceType<typeof PostCreateOrEditForm>) =>
    app.leaveForm(form, { question: 'form.reset' }),
  closes: 1,
  from: 0,
  to: 1,
  isFound: true,
})

const openComments = async ({ app, model }: Started) => {
  const post = await app.getSinglePost(COMMENT.content_id ?? '')
  const ctrl = new CommentsController(model, post.id)
  await app.getEntityComments(post.id)
  // `vi.waitFor` repeats the callback for as long as it throws, so the comment may reach the list
  // some time after the call above has resolved.
  const comment = await vi.waitFor(() => there(ctrl.list.get(String(COMMENT.comment_id))))
  return { post, ctrl, comment }
}

const edited = change({
  ...writePost(async ({ app }) => new PostCreateOrEditForm(await app.getSinglePost(OWN_POST))),
  request: `PATCH ${core}/posts/*`,
  // A post that is gone counts as 0 too, like one with its old text.
  held: state => Number(state.posts.find(({ id }) => id === OWN_POST)?.description === 'Tea for all'),
  shown: ({ model }) => Number(model.posts.get(OWN_POST)?.description === 'Tea for all'),
})

tryChanges(
  {
    ...Object.fromEntries(forms),
    'an edited post': edited,
    'a new post': change({
      ...writePost(async ({ model }) => {
        const post = new News(model)
        post.setSpace(there(model.profile.space))
        return new PostCreateOrEditForm(post)
      }),
      request: `POST ${core}/posts`,
      // Counting tells a post stored twice from one stored once: it would give 2, not 1.
      held: state => state.posts.filter(({ description }) => description === 'Tea for all').length,
    }),
    'a comment': change({
      async find(started) {
        const opened = await openComments(started)
        opened.ctrl.setMessage('Tea?')
        return opened
      },
      press: (_, { ctrl }) => ctrl.onMessageAdd(),
      request: 'POST /services/social/v1/comment',
      held: state => state.comments.filter(({ comment }) => comment === 'Tea?').length,
      shown: (_, { ctrl }) => ctrl.list.comments.filter(({ message }) => message === 'Tea?').length,
      from: 0,
      to: 1,
    }),
    'an edited comment': change({
      async find(started) {
        const opened = await openComments(started)
        opened.ctrl.onMessageEdit(opened.comment)
        opened.ctrl.setMessage('Tea?')
        return opened
      },
      press: (_, { ctrl }) => ctrl.onCommentUpdate(),
      request: 'POST /services/social/v1/edit-comment',
      // Here the text itself is compared instead of a count, so `from` is the old comment and `to`
      // the new one.
      held: state => state.comments.find(({ comment_id }) => comment_id === COMMENT.comment_id)?.comment,
      // Reads the object that `find` got from the list. Another object put in its place there
      // would not show up here.
      shown: (_, { comment }) => comment.message,
      from: COMMENT.comment,
      to: 'Tea?',
    }),
  },
  true,
)

// What makes something is tried in `unfinished.test`. A letter to administrators has a chat by then, where its text waits.
const others = [
  'a letter to administrators',
  'a letter to the support service',
  'a new community',
  'a complaint',
]
// The names in `others` must equal the keys of `sentForms` to the letter. A misspelt one would
// leave its form in the restarts without any error.
tryRestarts({
  ...Object.fromEntries(forms.filter(([what]) => !others.includes(what))),
  'an edited post': edited,
})
