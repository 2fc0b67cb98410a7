/*
 * Draws the row above the news: an avatar, a field that looks like an input, and the filter
 * button. The field holds no text of its own, as pressing it calls writePost. Avatar and filter
 * state are read from the model during render, so the row follows their changes.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { SpaceAvatarDummy } from '../../elements/avatars/SpaceAvatarDummy'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { FiltersButton } from '../spaces/header/FiltersButton'
import { runSpaces, writePost } from './writePost'

/** Begins a post, and says whose posts are shown. */
export const NewsHeader = observer(() => {
  const { model, showNewsFiltersModal } = appProvider.application
  const { space } = model.profile
  // The profile's space counts only while it is not deleted. Otherwise the first of runSpaces()
  // lends its avatar, and if that list is empty, shown is undefined and the avatar block gets no
  // image.
  const shown = space && !space.deleted ? space : runSpaces()[0]
  return (
    <View style={styles.row}>
      <AvatarBlock
        image={shown?.avatar}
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

/**
 * The row has a fixed height and the field a smaller one, which alignItems centres. The
 * placeholder is held to one line because a second would not fit the field.
 */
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
