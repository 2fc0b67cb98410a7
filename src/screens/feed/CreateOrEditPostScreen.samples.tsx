/*
 * Provides the post editor and its mention suggestions in prepared states. The editor samples wrap
 * a record in a News and a form and pass that form as the route parameter, while the suggestions
 * are read from the shared model and so are written there.
 */
import { useState } from 'react'
import { View } from 'react-native'
import type { Wire } from '../../api/ServerTypes'
import { MentionSuggestionsList } from '../../components/feed/editor/MentionSuggestionsList'
import { posts } from '../../components/feed/postsForSamples'
import { appProvider } from '../../core/appProvider'
import { AtRoute } from '../../dev/AtRoute'
import type { Samples } from '../../dev/samples'
import { News } from '../../models/feed/News'
import { PostCreateOrEditForm } from '../../models/feed/PostCreateOrEditForm'
import { CreateOrEditPostScreen } from './CreateOrEditPostScreen'

const written = posts['long text']

/**
 * Without a record the post gets an empty id and borrows just the space of the long sample text.
 * The prepare step receives the finished form, so it can change the form as well as its post.
 */
const screen =
  (record?: Wire.Post, prepare: (form: PostCreateOrEditForm) => void = () => {}) =>
  () => {
    const open = () => {
      const { model } = appProvider.application
      const post = new News(model, record ?? { id: '', space: written.space })
      const form = new PostCreateOrEditForm(post)
      prepare(form)
      return { form }
    }
    return (
      <AtRoute params={open}>
        <CreateOrEditPostScreen />
      </AtRoute>
    )
  }

const Suggestions = () => {
  // Runs once, ahead of the list's first render. Index 2, vera.lind, is the one person among
  // communities.
  useState(() =>
    appProvider.application.model.mentions.setFromApi(
      ['little.bakery', 'lantern', 'vera.lind', 'lindhaven.runners', 'library'].map((alias, at) => ({
        id: alias,
        alias,
        type: at === 2 ? 'self_employed' : 'community',
      })),
    ),
  )
  return (
    <View style={{ flex: 1 }}>
      <MentionSuggestionsList onPress={() => {}} />
    </View>
  )
}

/**
 * The failed sample puts its error on the first medium; a post without media would simply show
 * none.
 */
export const samples: Samples = {
  'Post editor': {
    empty: screen(undefined, form => form.setCanChooseAuthor(true)),
    loading: screen(written, form => form.setSending(true)),
    failed: screen(written, ({ post }) => post.media.list[0]?.setError('Too large')),
    full: screen(written),
  },
  'Mention suggestions': { full: () => <Suggestions /> },
}
