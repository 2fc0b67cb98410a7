/*
 * Lets the user search the categories and check some of them, with the chosen ones shown as chips
 * on top. One CategoriesList holds everything: loading and failure, the search text, the filtered
 * rows and what is checked. A press on a row toggles its category there, and the chips and the
 * rows follow as observers. The list also says when it is full, which blocks further choices.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { CheckBox } from '../../elements/CheckBox'
import { SpacesSearchBlock } from '../../elements/forms/SpacesSearchBlock'
import { ListLoader } from '../../elements/lists/ListLoader'
import { NothingWasFoundText } from '../../elements/lists/NothingWasFoundText'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Touchable } from '../../elements/Touchable'
import type { SpaceForm } from '../../models/spaceForms/SpaceForm'
import type { CategoriesList } from '../../models/spaces/parts/CategoriesList'
import type { Category } from '../../models/spaces/parts/Category'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { CategoryChips } from './CategoryChips'

/** The categories to choose from. */
export const TopicsSelector = observer(({ form }: { form: SpaceForm }) => {
  const list = form.categoriesField
  const { searchField, listFiltered } = list
  // Loading replaces the whole step, so neither the chips nor the search can be used until it
  // ends.
  if (list.loading) return <ListLoader />
  // The request is made for this form, and its outcome is handed to unattended instead of being
  // awaited here.
  const retry = () => unattended(appProvider.application.getCategoriesOf(form))
  // The hint gives way to the chips once something is checked, and turns into an alert in the
  // error colour if the list reports an error. A failure replaces only the search and the rows, so
  // the chips stay in view.
  return (
    <View style={styles.column}>
      <View style={styles.chosen}>
        {!list.hasChecked && (
          <AppText
            role={list.isError ? 'alert' : undefined}
            numberOfLines={2}
            color={list.isError ? Theme.errorTextColor : Theme.grayIconColor}
            style={styles.hint}
          >
            {strings('space.category.info')}
          </AppText>
        )}
        <CategoryChips list={list} />
      </View>
      {list.failed ? (
        <RetryBlock onPress={retry} />
      ) : (
        <>
          <View style={styles.search}>
            <SpacesSearchBlock searchField={searchField} onSearchClear={() => searchField.setValue('')} />
          </View>
          <ScrollListWithShadow
            listType="FlatList"
            flatListProps={{
              data: listFiltered,
              question: searchField.value,
              // A FlatList does not redraw its rows while its data stays the same. Row is an
              // observer and reads the category itself, so a check mark changes without a new
              // array.
              renderItem: ({ item }) => <Row list={list} category={item} />,
              // Keys by id keep each row tied to its category while the filter changes the
              // positions. The text for an empty result needs a real question: three spaces trim
              // to an empty string and show nothing.
              keyExtractor: ({ id }) => id,
              ListEmptyComponent: searchField.value.trim() ? <NothingWasFoundText /> : undefined,
              showsVerticalScrollIndicator: false,
              contentContainerStyle: styles.rows,
            }}
          />
        </>
      )}
    </View>
  )
})

const Row = observer(({ list, category }: { list: CategoriesList; category: Category }) => {
  const { name, checked } = category
  // A full list blocks only the unchecked rows. Were the limit three, the fourth category would be
  // disabled while the three checked ones could still be pressed, and taking one back would free
  // the rest.
  const disabled = list.isFull && !checked
  return (
    <Touchable
      role="checkbox"
      aria-checked={checked}
      disabled={disabled}
      onPress={() => list.toggle(category)}
      style={[styles.row, disabled && styles.disabled]}
    >
      <AppText numberOfLines={2} size={16} lineHeight={22} style={styles.name}>
        {name}
      </AppText>
      <CheckBox size={aligned(26)} checked={checked} />
    </Touchable>
  )
})

const { aligned } = Theme

/**
 * The disabled style only dims a row; it is the disabled prop in Row that stops the press.
 */
const styles = StyleSheet.create({
  column: { flex: 1 },
  /** As high as the chips, so that the first one does not move the rows away from under a quick finger. */
  chosen: { minHeight: aligned(48), justifyContent: 'center' },
  hint: { textAlign: 'center', paddingHorizontal: Theme.screenWidthPadding },
  search: {
    flexDirection: 'row',
    paddingTop: Theme.space14,
    paddingBottom: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  rows: { paddingHorizontal: Theme.screenWidthPadding, paddingBottom: Theme.space20 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: aligned(48), gap: Theme.space12 },
  disabled: { opacity: 0.4 },
  name: { flex: 1 },
})
