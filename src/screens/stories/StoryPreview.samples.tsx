/*
 * Shows the story preview in three states: ready, sending and with an error message. Each sample
 * builds a `CreateHighlightForm` for a community, gives it a photo and passes it on as a route
 * param, which is where the screen looks for it.
 */
import { runInAction } from 'mobx'
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AtRoute } from '../../dev/AtRoute'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { CreateHighlightForm } from '../../models/stories/CreateHighlightForm'
import { strings } from '../../translations'
import { StoryPreviewScreenNew } from './StoryPreviewScreenNew'

const avatar = addressOf(require('../../../backend/media/places/lake_avatar.jpg'))
const photo = {
  url: addressOf(require('../../../backend/media/places/lake_cover.jpg')),
  filename: 'lake.jpg',
  mime: 'image/jpeg',
  width: 900,
  height: 600,
  size: 1,
}

/**
 * The first call fixes `prepare`, the second renders. `open` is passed on uncalled, so no form is
 * built until it runs.
 */
const screen =
  (prepare: (form: CreateHighlightForm) => void = () => {}) =>
  () => {
    const open = () => {
      const name = 'The friends of the little lake behind the old railway station'
      const { spaces } = appProvider.application.model
      // Creating the form also adds a space to the shared store, so both happen inside one MobX
      // action.
      const form = runInAction(
        () =>
          new CreateHighlightForm(spaces.addFromApi({ id: '5', type: SpaceType.Community, name, avatar })),
      )
      form.highlight.setMediaSelectorFile(photo)
      // Runs last, on a form that already has its photo.
      prepare(form)
      return { form }
    }
    return (
      <AtRoute params={open}>
        <StoryPreviewScreenNew />
      </AtRoute>
    )
  }

export const samples: Samples = {
  'Story preview': {
    full: screen(),
    loading: screen(form => {
      // The progress line is drawn only while the form is sending, so the progress of 2 out of 3
      // would not show without this.
      form.setSending(true)
      form.setProgress(2, 3)
    }),
    failed: screen(() =>
      appProvider.application.showSnackMessageWithCloseIcon(strings('create_password.alert.description')),
    ),
  },
}
