import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { SpaceAvatarDummy } from '../../elements/avatars/SpaceAvatarDummy'
import { Touchable } from '../../elements/Touchable'
import { News } from '../../models/feed/News'
import { PostCreateOrEditForm } from '../../models/feed/PostCreateOrEditForm'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { FiltersButton } from '../spaces/header/FiltersButton'

/** The user's communities, the newest first. */
const runSpaces = (): Space[] =>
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

const writePost = async () => {
  const { model, navigateToCreateOrEditPostScreen, openAfter, showRefusal } = appProvider.application
  const open = () => {
    const [author] = authors()
    if (!author) return
    const post = new News(model)
    post.setSpace(author)
    const form = new PostCreateOrEditForm(post)
    form.getFullSpace()
    form.followAuthors(authors)
    navigateToCreateOrEditPostScreen(form)
  }
  await openAfter(readAuthors(), open).catch(showRefusal)
}

/** Begins a post, and says whose posts are shown. */
export const NewsHeader = observer(() => {
  const { model, showNewsFiltersModal } = appProvider.application
  const { space } = model.profile
  return (
    <View style={styles.row}>
      <AvatarBlock
        image={(space ?? runSpaces()[0])?.avatar}
        size="default"
        squared={!space}
        renderDummy={size => <SpaceAvatarDummy space={space} size={size} />}
      />
      <Touchable onPress={writePost} style={styles.field}>
        <AppText numberOfLines={1} color={Theme.grayIconColor}>
          {strings('post.add.placeholder')}
        </AppText>
      </Touchable>
      <FiltersButton hasActiveFilter={model.newsFilters.hasActiveFilter} onPress={showNewsFiltersModal} />
    </View>
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    height: aligned(44),
    paddingHorizontal: Theme.screenWidthPadding,
    borderBottomWidth: 1,
    borderBottomColor: Theme.bgColorLightGray,
  },
  field: {
    flex: 1,
    height: aligned(32),
    justifyContent: 'center',
    paddingHorizontal: Theme.space12,
    borderRadius: Theme.inputBorderRadius,
    backgroundColor: Theme.lightGrayColor,
  },
})
