import { when } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { News } from '../../models/feed/News'
import { PostCreateOrEditForm } from '../../models/feed/PostCreateOrEditForm'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'

/** The user's communities, the newest first. */
export const runSpaces = (): Space[] =>
  appProvider.application.model.mySpacesList.list
    .filter(space => !space.isBanned && space.hasAdminRules && !space.isOwnSpace)
    .sort((a, b) => Number(b.id) - Number(a.id))

/** The user writes as a person first, and then as one of the communities that they run. */
const authors = (): Space[] => {
  const { space } = appProvider.application.model.profile
  return [...(space?.isSelfEmployed ? [space] : []), ...runSpaces()]
}

/** After a start they may not be there yet, and nobody is to write as a community because they themselves are missing. */
const readAuthors = async () => {
  const { getAllMySpaces, getSpace, model } = appProvider.application
  const { profile } = model
  const isThere = () => profile.space !== undefined
  // What the start has asked for may come first.
  if (!isThere()) await Promise.race([getSpace(profile.profileSpaceId), when(isThere)])
  if (runSpaces().length) return
  const reading = getAllMySpaces()
  // Whoever writes as a person need not wait for the communities to choose from.
  if (authors().length) unattended(reading)
  else await reading
}

/** Begins a post, as soon as it is known in whose name. */
export const writePost = async (): Promise<void> => {
  const { model, navigateToCreateOrEditPostScreen, openAfter, showRefusal, showSnackMessage } =
    appProvider.application
  const open = () => {
    const [author] = authors()
    // A business may have deleted its only community.
    if (!author) return showSnackMessage(strings('space.empty'))
    const post = new News(model)
    post.setSpace(author)
    const form = new PostCreateOrEditForm(post)
    form.getFullSpace()
    form.followAuthors(authors)
    navigateToCreateOrEditPostScreen(form)
  }
  await openAfter(readAuthors(), open).catch(showRefusal)
}
