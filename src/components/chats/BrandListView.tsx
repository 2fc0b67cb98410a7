/*
 * Lets the user search the brands of a list and pick one. The list model holds the search text,
 * the filtered brands and the state of loading, and this observer turns them into a retry block, a
 * spinner or the rows. The search field stays above all three. A pressed row hands its brand to
 * the caller, which decides what follows.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { SpacesSearchBlock } from '../../elements/forms/SpacesSearchBlock'
import { Icon } from '../../elements/Icon'
import { NothingWasFoundText } from '../../elements/lists/NothingWasFoundText'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { Brand, BrandsList } from '../../models/spaces/BrandsList'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface Props {
  /**
   * Owned by the caller. Clearing the search and retrying both act on this same object, so their
   * results show up here without a callback.
   */
  list: BrandsList
  onPress: (brand: Brand) => unknown
}

/** The brands that one can ask to represent. */
export const BrandListView = observer(({ list, onPress }: Props) => {
  // Failure and loading replace the rows only while the list is empty; brands that are already
  // there stay visible through either. When an empty list is both failed and loading, the retry
  // block wins, as it is checked first.
  const { listFiltered, searchField, nothingFound, loading, failed, isEmpty } = list
  return (
    <View style={styles.view}>
      <AppText color={Theme.darkGreyColor} lineHeight={19} style={styles.margin}>
        {strings('brand.choose.description')}
      </AppText>
      <View style={[styles.margin, styles.search]}>
        <SpacesSearchBlock searchField={searchField} onSearchClear={() => list.setSearchString('')} />
      </View>
      {isEmpty && failed ? (
        <RetryBlock onPress={() => unattended(appProvider.application.getBrands(list))} />
      ) : isEmpty && loading ? (
        <Spinner size="large" style={styles.view} />
      ) : (
        <>
          {nothingFound && <NothingWasFoundText style={styles.margin} />}
          <ScrollListWithShadow
            listType="FlatList"
            shadowOpacity={0.8}
            style={styles.view}
            flatListProps={{
              data: listFiltered,
              question: list.searchString,
              // Ids must be unique within the list, or rows would share a key.
              keyExtractor: ({ id }) => id,
              showsVerticalScrollIndicator: false,
              // The FlatList calls this outside the render of the view above, so what a row reads
              // is not tracked there. That is why the row is an observer itself.
              renderItem: ({ item }) => <BrandRow brand={item} onPress={() => onPress(item)} />,
            }}
          />
        </>
      )}
    </View>
  )
})

/**
 * A brand without a space shows its short name alone. Both texts keep to one line, and the icon at
 * the end keeps its place because the texts take up the remaining width.
 */
const BrandRow = observer(({ brand, onPress }: { brand: Brand; onPress(): unknown }) => (
  <Touchable onPress={onPress} style={styles.row}>
    <AvatarBlock image={brand.logo} size="middle" />
    <View style={styles.view}>
      <AppText numberOfLines={1} size={16} weight="600">
        {brand.shortName}
      </AppText>
      {brand.space?.name && (
        <AppText numberOfLines={1} color={Theme.grayIconColor}>
          {brand.space.name}
        </AppText>
      )}
    </View>
    <Icon name="next" size={Theme.fontSize14} color={Theme.grayIconColor} />
  </Touchable>
))

/**
 * The style called view means no more than taking the room that is left. It serves the page, the
 * spinner and the list, and in a row the column of texts.
 */
const styles = StyleSheet.create({
  view: { flex: 1 },
  margin: { marginHorizontal: Theme.screenWidthPadding },
  search: { flexDirection: 'row', marginVertical: Theme.space12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingVertical: Theme.space10,
    paddingHorizontal: Theme.screenWidthPadding,
  },
})
