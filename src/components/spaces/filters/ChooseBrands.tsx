/*
 * Draws the entries of a picker as rows that act as checkboxes, or a loader or a retry block in
 * their place. The picker owns the state: rows come from its filtered list, and a tap goes back
 * through the item's setChecked. Brands and categories share one row renderer, which tells them
 * apart by the presence of shortName.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../elements/AppText'
import { CheckBox } from '../../../elements/CheckBox'
import { FastImageWithIndicator } from '../../../elements/FastImageWithIndicator'
import { ListLoader } from '../../../elements/lists/ListLoader'
import { NothingWasFoundText } from '../../../elements/lists/NothingWasFoundText'
import { RetryBlock } from '../../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../../elements/lists/ScrollListWithShadow'
import type { ScrollHandler } from '../../../elements/lists/ScrollShadowOverlayHoc'
import { Touchable } from '../../../elements/Touchable'
import type { Brand } from '../../../models/spaces/BrandsList'
import type { Category } from '../../../models/spaces/parts/Category'
import { Theme } from '../../../utils/theme'
import type { Picker } from './Picker'

interface ChooseBrandsProps {
  list: Picker
  onScroll?: ScrollHandler
  /** How much of the list reaches beyond the screen. */
  hiddenHeight?: number
}

/** The brands or categories to tick. */
export const ChooseBrands = observer(({ list, onScroll, hiddenHeight = 0 }: ChooseBrandsProps) => {
  // Loading is checked before failure, so a list with both flags set shows the loader and not the
  // retry block.
  if (list.loading) return <ListLoader />
  if (list.failed) return <RetryBlock onPress={() => list.load()} />
  // Typed as one array of mixed items, so that a single renderItem serves both kinds of picker.
  const data: readonly (Brand | Category)[] = list.list.listFiltered
  // The bottom padding makes up for what covers or cuts off the list. With a hiddenHeight of 300
  // the content ends 300 plus BUTTONS_ROOM early, so the last row can still be scrolled into view.
  return (
    <ScrollListWithShadow
      listType="FlatList"
      onScroll={onScroll}
      flatListProps={{
        data,
        question: list.searchField.value,
        renderItem: drawRow,
        keyExtractor: ({ id }) => id,
        ListEmptyComponent: list.nothingFound ? <NothingWasFoundText /> : undefined,
        contentContainerStyle: [styles.rows, { paddingBottom: BUTTONS_ROOM + hiddenHeight }],
      }}
    />
  )
})

/**
 * Kept outside the component, so the list gets the same function on each render. It may use styles
 * and aligned, which are declared further down, because it runs only after the module has loaded.
 */
const drawRow = ({ item }: { item: Brand | Category }) => {
  // Undefined for a category, which switches off the logo, the space name and the extra padding
  // together. A brand with an empty logo and no space is left with its short name and the box.
  const brand = 'shortName' in item ? item : undefined
  return (
    <Touchable
      role="checkbox"
      aria-checked={item.checked}
      onPress={() => item.setChecked(!item.checked)}
      style={[styles.row, brand && styles.brand]}
    >
      {brand?.logo ? <FastImageWithIndicator source={{ uri: brand.logo }} style={styles.logo} /> : null}
      <View style={styles.texts}>
        <AppText numberOfLines={2} size={16} lineHeight={22}>
          {'shortName' in item ? item.shortName : item.name}
        </AppText>
        {brand?.space?.name ? (
          <AppText numberOfLines={1} size={13} lineHeight={18} color={Theme.grayIconColor}>
            {brand.space.name}
          </AppText>
        ) : null}
      </View>
      <CheckBox size={aligned(26)} checked={item.checked} />
    </Touchable>
  )
}

const { aligned } = Theme

/** The buttons over the list hide nothing of its end. */
const BUTTONS_ROOM = aligned(90)

/**
 * The row height is a minimum: a name of two lines at 22 with a space name at 18 needs 62, more
 * than 48, and the row grows.
 */
const styles = StyleSheet.create({
  rows: { paddingHorizontal: Theme.screenWidthPadding },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: aligned(48), gap: Theme.space12 },
  brand: { paddingVertical: Theme.space8 },
  logo: { width: aligned(44), height: aligned(44), borderRadius: Theme.space8 },
  texts: { flex: 1 },
})
