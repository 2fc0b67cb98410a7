/*
 * Provides the comments screen in four states. Each sample creates its own CommentsController,
 * fills it and passes it on as the route parameter that the screen reads. The full sample also
 * needs the user's profile and the authors' pages in the shared model, since comments refer to
 * their authors by space_id.
 */
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AtRoute } from '../../dev/AtRoute'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { CommentsController } from '../../models/feed/CommentsController'
import { locale } from '../../translations'
import { CommentsScreen } from './CommentsScreen'

const face = addressOf(require('../../../backend/media/people/01.jpg'))

const words = {
  en: ['Anna Lund', 'Do you still have the dark bread in the evening?', 'Yes, until seven.'],
  ru: ['Анна Лунд', 'Вечером ещё бывает чёрный хлеб?', 'Да, до семи.'],
  ar: ['آنا لوند', 'هل يبقى عندكم الخبز الأسمر في المساء؟', 'نعم، حتى السابعة.'],
}
/**
 * A locale without words takes the English ones. The cast only quiets the type check, so the
 * lookup can still miss at run time.
 */
const [name = '', question, answer] = words[locale as keyof typeof words] ?? words.en

const hour = 3_600_000
/**
 * Counts back from the moment of the call: before(2) lies 7,200,000 ms in the past.
 */
const before = (hours: number) => new Date(Date.now() - hours * hour).toISOString()

/**
 * A function and not a constant, so the ages are worked out anew when a sample is filled. Comments
 * 3 to 6 answer comment 1 and are 6, 5, 4 and 3 hours old, with 3 and 5 from the user's own page
 * and 4 and 6 from the deleted one. Comment 7 is deleted and carries no text.
 */
const comments = (): Wire.Comment[] => [
  { comment_id: 1, comment: question, created_at: before(30), space_id: 'anna' },
  { comment_id: 2, comment: answer, created_at: before(29), updated_at: before(28), space_id: 'own' },
  ...[3, 4, 5, 6].map(id => ({
    comment_id: id,
    root_comment_id: 1,
    comment: answer,
    created_at: before(9 - id),
    space_id: id % 2 ? 'own' : 'gone',
  })),
  { comment_id: 7, is_deleted: true, deleted_at: before(2), space_id: 'anna' },
  { comment_id: 8, comment: `${question} `.repeat(6), created_at: before(1), space_id: 'anna' },
]

const screen = (fill: (ctrl: CommentsController) => void) => () => {
  // Fills the controller before returning it, so the screen never receives a half-prepared one.
  const open = () => {
    const ctrl = new CommentsController(appProvider.application.model, 'post')
    fill(ctrl)
    return { ctrl }
  }
  return (
    <AtRoute params={open}>
      <CommentsScreen />
    </AtRoute>
  )
}

export const samples: Samples = {
  Comments: {
    empty: screen(() => {}),
    loading: screen(({ list }) => list.setLoading(true)),
    failed: screen(({ list }) => list.setFailed(true)),
    full: screen(ctrl => {
      // The profile's page id matches the page added next, which makes the comments from 'own' the
      // user's.
      const { model, list } = ctrl
      model.profile.setFromApi({ id: 'u', profile_space_id: 'own' })
      model.spaces.addFromApi({ id: 'own', type: 'self_employed', name: 'Emma Lind', avatar: face })
      model.spaces.addFromApi({ id: 'anna', type: 'self_employed', name })
      model.spaces.addFromApi({ id: 'gone', type: 'self_employed', deleted: true })
      list.setFromApi(comments())
      // No service knows who likes them, and while they are read again none is asked.
      list.setLoading(true)
      // Has to follow setFromApi, as the list holds no comment to reply to before that.
      const [first] = list.comments
      if (first) ctrl.onReply(first)
      ctrl.setMessage(answer ?? '')
    }),
  },
}
