/*
 * Draws the switches for profiles and communities, and one more for categories when the filters
 * are a SpacesFilters. Each row reads a flag from the filters and calls the matching toggle, so
 * the state stays in the model and this block redraws as an observer. The labels of the first two
 * come from the form's texts, which lets different lists word them in their own way. The category
 * row is disabled while isFilterSelfEmployed holds.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../elements/AppText'
import type { FiltersForm } from '../../../models/spaces/FiltersForm'
import { SpacesFilters } from '../../../models/spaces/SpacesFilters'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { FiltersSelectorItem } from './FiltersSelectorItem'

/** Whether people and businesses are shown, and of these all or only some. */
export const FiltersModalContent = observer(({ form: { filters, texts } }: { form: FiltersForm }) => (
  <View style={styles.block}>
    <Heading>{strings('common.profile.many')}</Heading>
    <FiltersSelectorItem
      text={strings(texts.profiles)}
      checked={filters.showsProfiles}
      onPress={filters.onToggleProfileSwitch}
    />
    <View style={styles.line} />
    <Heading>{strings('common.spaces')}</Heading>
    <FiltersSelectorItem
      text={strings(texts.communities)}
      checked={filters.showsCommunities}
      onPress={filters.onToggleCommunitySwitch}
    />
    {filters instanceof SpacesFilters && (
      <FiltersSelectorItem
        text={strings('space.category.show.all')}
        checked={filters.categoryFilterIsActive}
        disabled={filters.isFilterSelfEmployed}
        onPress={filters.onToggleCategorySwitch}
      />
    )}
  </View>
))

/**
 * The role lets a screen reader announce the name of each group as a heading.
 */
const Heading = ({ children }: { children: string }) => (
  <AppText role="heading" weight="600" lineHeight={20} color={Theme.darkGrayIconColor}>
    {children}
  </AppText>
)

const styles = StyleSheet.create({
  block: { paddingTop: Theme.space8, paddingHorizontal: Theme.screenWidthPadding },
  line: { height: 1, marginVertical: Theme.space12, backgroundColor: Theme.borderGreyColor },
})
